using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The kingdom or the scenario of a game that is over: its picture and its name. Its rules are read on the card that a click shows.</summary>
internal static class ModifierPlateTemplate
{
    public const float Height = 224;

    private const float Width = 360, Edge = 22;

    public static AdversaryCardView AddAdversary(Node row)
    {
        const float badge = 40;
        var view = Add<AdversaryCardView>(row, "Adversary", "frames/adversary-back");
        view.LevelBadge = view.Node.Image("Level", UiPictures.Dot, Width - badge - 14, 14, badge, badge).Node;
        view.ActiveLevelLabel = view.LevelBadge.Line("", 0, 0, badge, badge, 24, Weight.Bold, Palette.Bone);
        return view;
    }

    public static ScenarioCardView AddScenario(Node row)
    {
        var view = Add<ScenarioCardView>(row, "Scenario", "frames/scenario-back");
        view.ShowFullCard!.OverrideShowFrontSide = false;
        return view;
    }

    private static T Add<T>(Node row, string caption, string frame)
        where T : CardView, new()
    {
        var root = row.Box(caption, 0, 0, Width, Height);
        var view = root.Add<T>();
        view.CardImageAtlasPath = UiPictures.WideArt;
        view.CardImage = root.Cover("Art").Show(null);
        root.Cover("Frame").Show(Assets.Sprite(frame)).CatchesPointer = true;
        view.TitleLabel = root.Label("Title", Edge, Height - 84, Width - 2 * Edge, 66, 24, Weight.SemiBold, Color.White);
        (view.TitleLabel.Alignment, view.TitleLabel.MinimumSize, view.TitleLabel.Leading) = (Vector2.Zero, Palette.SmallestRules, 1.15f);
        view.CardButton = root.Add<Button>(static button => button.Interactable = false);
        view.ShowFullCard = root.Add<ShowFullCard>(show => (show.MainView, show.AllowLeftClick) = (view, true));
        return view;
    }
}
