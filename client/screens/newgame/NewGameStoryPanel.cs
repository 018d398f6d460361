/*
 * Leads the player through up to three questions and turns the answers into a ready island. Show
 * forgets old answers and asks for the number of players; each answer's callback stores its value
 * and opens the next page or calls Finish. A page is built by Begin, which empties the old one,
 * and then by AddButton for each answer. The answers travel in the button nodes: the position
 * stands for the number of players, the name for the complexity or the adversary. BreakOff
 * finishes early with what is known so far.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Sets up a game by a short story: the player says how it goes on, up to three times. Everything can be changed afterwards.</summary>
public sealed class NewGameStoryPanel : Component
{
    // Set by the builder.
    public Node ButtonParent = null!;
    public Template<NewGameStoryButton> ButtonPrefab = null!;
    public Label DescriptionLabel = null!;
    public Image PanelImage = null!;

    /// <summary>Of the whole screen: what the last answer uncovers is guarded, too.</summary>
    public DoubleClickGuard Guard = null!;

    /// <summary>Pictures of the panel and of the buttons.</summary>
    public Atlas? SpriteAtlas;

    /// <summary>
    /// Zero until the first question is answered; BreakOff relies on that.
    /// </summary>
    private int _numPlayers;
    /// <summary>
    /// Null means any complexity, whether the player chose that or was not asked yet.
    /// </summary>
    private Complexity? _complexity;
    /// <summary>
    /// Null if the question was never answered, empty if the player chose to have no adversary;
    /// SetAdversary receives either.
    /// </summary>
    private string? _adversaryIdentifier;

    public NewGameViewController NewGameViewController { get; set; } = null!;

    private NewGameContent Content => NewGameViewController.Content;

    /// <summary>
    /// The answers are reset first, or a second story would inherit them and BreakOff would set up
    /// an island from the last one.
    /// </summary>
    public void Show()
    {
        (_numPlayers, _complexity, _adversaryIdentifier) = (0, null, null);
        Node.SetActive(true);
        ShowNumPlayers();
    }

    public void ShowNumPlayers()
    {
        Begin("NumPlayers", "Our story begins with an island. Long before humans ever knew it, the island was there. It was...");
        // The order is the answer: NumPlayersChosen counts positions and doesn't read the name, so
        // a button put in between would shift the numbers.
        AddButton("fairly small.", "one board & spirit", 1, NumPlayersChosen, "Button1Land");
        AddButton("of average size.", "two boards & spirits", 2, NumPlayersChosen, "Button2Lands");
        AddButton("fairly large.", "three boards & spirits", 3, NumPlayersChosen, "Button3Lands");
        AddButton("quite large.", "four boards & spirits", 4, NumPlayersChosen, "Button4Lands");

        // Every board needs a spirit.
        foreach (var node in ButtonParent.Children.Skip(Content.MaxBoards))
            Disable(node);
    }

    public void ShowComplexity()
    {
        bool isAlone = _numPlayers == 1;
        Begin("Complexity", $"When the Invaders came, only {_numPlayers} {(isAlone ? "Spirit was able to fight. It was" : "Spirits were able to fight. They were")}...");
        AddButton($"straightforward in {(isAlone ? "its" : "their")} ways.", "low complexity", Complexity.Low, ComplexityChosen, "ButtonLowComplexity");
        AddButton("not always easy to understand.", "moderate complexity", Complexity.Moderate, ComplexityChosen, "ButtonModerateComplexity");
        AddButton("often inscrutable.", "high complexity", Complexity.High, ComplexityChosen, "ButtonHighComplexity");
        // The empty name is no value of Complexity, so ComplexityChosen leaves the field at null.
        AddButton(isAlone ? "full of surprises." : "varied and diverse.", "any complexity", "", ComplexityChosen, "ButtonAnyComplexity");
    }

    public void ShowAdversary()
    {
        Begin("Adversary", "The first sign of the Invaders was the flags of their ships rising over the horizon. To the Zezir, they looked like...");
        AddButton("nothing they could describe.", "no adversary", "", AdversaryChosen, "ButtonAdversaryBlank");
        AddButton("giant black eagles.", "Brandenburg-Prussia", "TheKingdomOfBrandenburgPrussia", AdversaryChosen, "ButtonPrussia");
        AddButton("flashes of a red sunrise.", "England", "TheKingdomOfEngland", AdversaryChosen, "ButtonEngland");
        AddButton("sunlight off dark water.", "Sweden", "TheKingdomOfSweden", AdversaryChosen, "ButtonSweden");

        // The names are identifiers of adversaries. The button with the empty name means none and
        // stays available whatever the player owns.
        foreach (var node in ButtonParent.Children.Where(node => node.Name.Length > 0 && !Content.Adversaries.Contains(node.Name)))
            Disable(node);
    }

    /// <summary>
    /// The name may be a number, an enum value or a text; its ToString becomes the name of the
    /// node, which the callbacks read back. Without a sprite the image stays as the template made
    /// it.
    /// </summary>
    public void AddButton(string buttonText, string infoText, object buttonName, Action<NewGameStoryButton> callback, string? buttonSprite)
    {
        var button = ButtonPrefab.Create(ButtonParent);
        button.Configure(buttonText, infoText, callback);
        button.Node.Name = buttonName.ToString() ?? "";

        if (buttonSprite != null)
            button.Image.Sprite = SpriteAtlas?[buttonSprite];
    }

    public void SetDescription(string text) => DescriptionLabel.Text = text;

    public void SetPanelImage(string id) => PanelImage.Sprite = SpriteAtlas?["StoryParchment" + id];

    public void Clear() => ButtonParent.DestroyAllChildren();

    public void Finish()
    {
        // The file time is a long; unchecked keeps its low 32 bits, where a checked cast would
        // throw. The seed may be negative.
        var random = new GameRandom(unchecked((int)DateTime.Now.ToFileTime()));
        var boards = GameConstants.AvailableBalancedBoards.TakeRandom(_numPlayers, random);
        // A null complexity, after "any complexity" or an early end, sets no limit to the draw.
        var spirits = NewGameViewController.DrawSpirits(_numPlayers, _complexity, []);
        NewGameViewController.SetupDefaultIsland(animated: false, boards, spirits, _complexity, null);
        NewGameViewController.SetAdversary(_adversaryIdentifier);
        Node.SetActive(false);
        // The same click hides the story and uncovers the screen, so the guard starts here once
        // more.
        Guard.Begin();
    }

    /// <summary>The player goes on by hand. What he has told so far holds.</summary>
    public void BreakOff()
    {
        // Two players told and nothing else gives two boards, two spirits of any complexity and no
        // adversary; with nothing told, the screen stays as it is.
        if (_numPlayers > 0)
            Finish();
    }

    /// <summary>
    /// Not undone anywhere: the next page destroys the buttons and creates new ones.
    /// </summary>
    private static void Disable(Node button)
    {
        button.Get<NewGameStoryButton>()!.Button.Interactable = false;
        button.Add<CanvasGroup>(group => group.Alpha = Palette.Unavailable);
    }

    /// <summary>
    /// Has to run before the first AddButton of a page, since it destroys all children. The guard
    /// keeps the second click of a double click from answering the new question.
    /// </summary>
    private void Begin(string picture, string sentence)
    {
        Clear();
        SetDescription(sentence);
        SetPanelImage(picture);
        Guard.Begin();
    }

    private void NumPlayersChosen(NewGameStoryButton button)
    {
        // The index counts from zero: the third button has index 2 and gives 3 players.
        _numPlayers = button.Node.SiblingIndex + 1;

        // If no available spirit is above low complexity, the question would have just one useful
        // answer; it is skipped and the answer filled in.
        if (Content.Spirits.Any(static spirit => NewGameDataContainer.FindComplexity(spirit) > Complexity.Low))
        {
            ShowComplexity();
            return;
        }

        _complexity = Complexity.Low;
        Finish();
    }

    private void ComplexityChosen(NewGameStoryButton button)
    {
        // Reverses the ToString in AddButton: "Moderate" becomes Complexity.Moderate, while an
        // empty name fails to parse.
        if (Enum.TryParse(button.Node.Name, out Complexity complexity))
        {
            _complexity = complexity;
            Log.Debug("Complexity: " + complexity);
        }

        // Beginners and players without any adversary aren't asked; the identifier then stays
        // null.
        if (GameConstants.GetPlayerExperienceLevel() == PlayerExperienceLevel.Beginner || Content.Adversaries.Count == 0)
            Finish();
        else
            ShowAdversary();
    }

    private void AdversaryChosen(NewGameStoryButton button)
    {
        _adversaryIdentifier = button.Node.Name;
        Finish();
    }
}
