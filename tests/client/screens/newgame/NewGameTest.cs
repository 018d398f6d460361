using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.ScreensNewGame;

/// <summary>The new-game screen with everything on offer, played by the pointer alone. Nothing moves by itself.</summary>
public abstract class NewGameTest : ViewTest
{
    protected static readonly NewGameContent Everything = new(
        GameConstants.CoreGameSpiritIdentifiers,
        ["TheKingdomOfBrandenburgPrussia", "TheKingdomOfEngland", "TheKingdomOfSweden"],
        ["Blitz", "ZezirInsurrection", "GuardTheIslesHeart", "RitualsOfTerror"]);

    /// <summary>Of a board, from its middle: there is neither the spirit nor a button.</summary>
    private static readonly Vector2 Grip = new(-70, 66);

    protected NewGameViewController Screen { get; private set; } = null!;
    protected static NewGameDataContainer Data => NewGameDataContainer.Instance!;
    protected NewGameIslandView Island => Screen.IslandView;

    public override void Dispose()
    {
        TypedPreferences.DeleteAll();
        NewGameDataContainer.DestroyInstance();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Open(bool withStory = false, PlayerExperienceLevel level = PlayerExperienceLevel.Expert, NewGameContent? content = null)
    {
        // Nobody looks: the boards needn't be painted before the player goes on.
        Assets.Synchronous = false;
        TypedPreferences.DeleteAll();
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        TypedPreferences.SetBool(GameConstants.UseNewGameStoryKey, withStory);
        TypedPreferences.SetInt(GameConstants.PlayerExperienceLevelKey, (int)level);
        var navigator = new Node(nameof(MenuController));
        navigator.Add<MenuController>();
        Scenes.Keep(navigator);
        Scenes.Register("Loading", _ => { });
        Scenes.Register("NewGame", scene => Screen = NewGameTemplate.Build(scene, content ?? Everything));
        MenuController.PushViewController("NewGame");
        Frame();
        Frame();
    }

    protected NewGameBoardItemView FindBoard(string name) => Screen.FindAllBoardViews().Single(view => view.Node.Name == name);

    /// <summary>Drags a board by its ground until its middle is held over a place of the island.</summary>
    protected void Drag(string board, Vector2 middle)
    {
        var view = FindBoard(board);
        var aim = AddMark(Island.IslandBoardParent, new BoardPose(middle, view.Turn).ToIsland(Grip));
        Drag(view, aim);
    }

    /// <summary>To the middle of the island. The pointer takes whatever lies under it at a place of the board.</summary>
    protected void DragFrom(string board, Vector2 place)
    {
        var mark = AddMark(FindBoard(board).Node, place);
        var from = Player.FindPlace(mark)!.Value;
        mark.Node.Destroy();
        Player.Drag(from, Player.FindPlace(Island.Node.Get<Image>()!)!.Value);
        Frame();
        Frame();
    }

    /// <summary>Back to the shelf.</summary>
    protected void TakeOff(string board) => Drag(FindBoard(board), AddMark(Screen.BoardContainer.Node, new(-440, -90)));

    protected void Click(string button) => Player.Click(Player.Find<Button>(b => b.Node.Name == button));

    private void Drag(NewGameBoardItemView view, Image aim)
    {
        var grip = AddMark(view.Node, Grip);
        Player.Drag(grip, aim);
        grip.Node.Destroy();
        aim.Node.Destroy();
        Frame();
        Frame();
    }

    private static Image AddMark(Node parent, Vector2 place)
    {
        var node = Node.Ui("Mark", parent);
        node.Rect!.SizeDelta = new(4);
        node.LocalPosition = new(place, 0);
        return node.Add<Image>(image => image.Color = Color.Clear);
    }
}
