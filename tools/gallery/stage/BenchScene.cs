/*
 * Builds a heavy scene out of a world and an interface: boards seen by a camera whose picture
 * fills the canvas, and panels of cards and labels. Build makes the world first, then the panels
 * and last a hidden large card. It leaves that card and one piece in static members, so Card and
 * MovePiece can be used only after a Build, and a later Build replaces both.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>As much as a game ever shows at once: four panels with 60 cards and 380 texts, four boards with 160 pieces.</summary>
public sealed class BenchScene : GalleryScene
{
    private const int Panels = 4, CardsEach = 15, TextsEach = 95, Boards = 4, PiecesEach = 40;

    private static readonly Mesh Piece = Mesh.Build(b =>
    {
        b.Block(default, new(0.3f, 0.2f, 0.3f), Color.Hex("F6EAD2"));
        b.Turned(new(0, 0, 0.3f), [(0.2f, 0, GalleryParts.Mist), (0.15f, 0.1f, GalleryParts.Bone), (0.1f, 0.2f, GalleryParts.Bone), (0, 0.25f, GalleryParts.Bone)], 40);
        b.Lean(0.5f, 1.1f);
    });

    /// <summary>
    /// A flat rectangle of 0.6 by 0.4 in black at 30 percent, which is why its material blends by
    /// alpha.
    /// </summary>
    private static readonly Mesh Shadow = Mesh.Build(b =>
        b.Quad(new(-0.3f, -0.2f, 0), new(0.3f, -0.2f, 0), new(0.3f, 0.2f, 0), new(-0.3f, 0.2f, 0), Color.Black.WithAlpha(0.3f)));

    public override string Name => "bench";
    public override bool NeedsGpu => true;

    /// <summary>
    /// The order matters: LargeCard takes the first picture as the card's face and the others as
    /// its column of icons.
    /// </summary>
    public static readonly IReadOnlyList<string> CardPictures =
        ["frames/power-card-fast", "icons/Sun", "icons/Moon", "icons/Fire", "icons/Air", "icons/Water", "icons/Earth", "icons/Plant", "icons/Animal", "icons/Town", "icons/Energy"];

    /// <summary>
    /// Board overwrites this with each piece, so the last piece of the last board remains, at X =
    /// 2.8. MovePiece takes it left in steps of 0.4 to about 0, and from then on it wanders between
    /// -0.4 and 0.02.
    /// </summary>
    private static Node _piece = null!;

    /// <summary>A large card for the middle of the screen, as it is shown to be read; still hidden.</summary>
    public static Node Card { get; private set; } = null!;

    /// <summary>Moves the world a little, so that its picture has to be drawn again.</summary>
    public static void Touch() => Camera.Main!.FieldOfView = Camera.Main.FieldOfView > 40 ? 40 : 40.01f;

    /// <summary>Everything else in the world stands still.</summary>
    public static void MovePiece() => _piece.LocalPosition += new Vector3(_piece.LocalPosition.X > 0 ? -0.4f : 0.02f, 0, 0);

    protected override void Build(Node canvas)
    {
        var world = canvas.Scene!.Add("World");
        var eye = new Node("Camera", world) { LocalPosition = new(0, -13, 28), LocalEuler = new(25, 0, 0) }.Add<Camera>();
        var view = Node.Ui("View", canvas);
        view.Rect!.Fill();
        view.Add<WorldView>(v => v.Camera = eye);
        // The four boards share these two materials, so a change to one shows on all pieces or all
        // shadows. The lands get a material each.
        var pieces = new Material();
        var shadows = new Material { Lit = false, Blend = Blend.Alpha };

        for (int i = 0; i < Boards; i++)
            Board(new Node("Board", world) { LocalPosition = new(i % 2 * 8 - 4, i / 2 * 7 - 3.5f, 0) }, pieces, shadows);

        // Two columns at 8 and 968, two rows at 10 and 790. With a width of 944 the right column
        // ends at 1912.
        for (int i = 0; i < Panels; i++)
            Panel(canvas, 8 + i % 2 * 960, 10 + i / 2 * 780);

        Card = LargeCard(canvas);
    }

    private static Node LargeCard(Node canvas)
    {
        var card = canvas.Image(Assets.Sprite(CardPictures[0]), 710, 190, 500, 700).Node;
        card.Label("Storm over the Reefs", 104, 20, 380, 64, 31, Weight.SemiBold);
        card.Label(string.Concat(Enumerable.Repeat("Push up to 2 <sprite name=\"Town\"> and gain <sprite name=\"Energy\">. ", 5)), 30, 446, 440, 200, 20);

        // The count of children sets the row. The two labels are counted too, so the first icon
        // stands at 104 + 36 * 2 = 176 and the tenth at 500; another label above would push them
        // all down.
        foreach (string element in CardPictures.Skip(1))
            card.Image(Assets.Sprite(element), 16, 104 + 36 * card.Children.Count, 32, 32);

        card.SetActive(false);
        return card;
    }

    private static void Board(Node board, Material pieces, Material shadows)
    {
        for (int land = 0; land < 9; land++)
        {
            var node = new Node("Land", board) { LocalPosition = new(land % 3 * 2.2f - 2.2f, land / 3 * 2 - 2, 0) };
            node.Add<MeshRenderer>(r => (r.Mesh, r.Materials) = (Land(land), [new()]));
        }

        for (int i = 0; i < PiecesEach; i++)
        {
            // Eight in a row and five rows, from -2.8 to 2.8 across. The height of 0.1 is the one
            // that Land gives its surface.
            var node = _piece = new Node("Piece", board) { LocalPosition = new(i % 8 * 0.8f - 2.8f, i / 8 * 1.1f - 2.2f, 0.1f) };
            node.AddMesh(Piece, pieces, WorldOrder.Pieces);
            // As a child of the piece, the shadow goes along when MovePiece shifts it.
            new Node("Shadow", node).AddMesh(Shadow, shadows, WorldOrder.Shadows);
        }
    }

    private static Mesh Land(int number) => Mesh.Build(b =>
    {
        // A circle of 64 points whose radius swells and shrinks by 5 percent, number times around.
        // Land 0 stays a plain circle, land 3 gets three bulges. A whole number is needed for the
        // outline to close without a step.
        var outline = Enumerable.Range(0, 64).Select(i => i * MathF.Tau / 64).Select(a => new Vector2(MathF.Cos(a), MathF.Sin(a)) * (1 + 0.05f * MathF.Sin(a * number))).ToArray();
        b.Polygon(outline, 0.1f, Color.Mix(Color.Hex("2C9A62"), Color.Hex("E6BE63"), number / 8f));

        for (int i = 0; i < 12; i++)
            b.Turned(new(outline[i * 5] * 0.85f, 0.1f), [(0.05f, 0, Color.Hex("14503F")), (0.1f, 0.1f, Color.Hex("1F7A50")), (0, 0.3f, Color.Hex("9BD77A"))], 9);
    });

    private static void Panel(Node canvas, float left, float top)
    {
        var panel = canvas.Image(null, left, top, 944, 268).Node;
        panel.Get<Image>()!.Color = Color.Hex("08161CE0");

        for (int i = 0; i < CardsEach; i++)
        {
            var card = panel.Image(null, 16 + i * 61, 130, 56, 100);
            card.Color = Color.Hex("F3EAD3");
            card.Node.Image(Assets.Sprite("icons/" + (i % 2 == 0 ? "Sun" : "Water")), 8, 10, 40, 40);
            card.Node.Add<CanvasGroup>(g => g.Flatten = true);
        }

        // Twelve labels in a row make eight rows. The last one, number 94, ends at 8 + 7 * 14 + 14
        // = 120, just above the cards at 130.
        for (int i = 0; i < TextsEach; i++)
            panel.Label("Label " + i, 16 + i % 12 * 76, 8 + i / 12 * 14, 74, 14, 10).Wraps = false;
    }
}
