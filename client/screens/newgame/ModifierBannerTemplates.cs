using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Kingdom and scenario as wide pictures. Their names stand in the lists above them, their rules on the cards that a click opens.</summary>
internal static class ModifierBannerTemplates
{
    /// <summary>As wide as a whole card, so that both have the same scale.</summary>
    public const float Width = 900, Height = 340;

    public static readonly Vector2 Size = new(Width, Height);

    private static readonly Template<CardView> Adversary = new("AdversaryBanner", static root => Build<AdversaryCardView>(root, Palette.Invader));
    private static readonly Template<CardView> Scenario = new("ScenarioBanner", static root => Build<ScenarioCardView>(root, Palette.Tide));

    public static CardView Create(CardController card, Node parent)
    {
        var view = (card is AdversaryController ? Adversary : Scenario).Create(parent);
        view.Configure(card, frontSide: true, loadImage: true);
        return view;
    }

    private static CardView Build<T>(Node root, Color edge)
        where T : CardView, new()
    {
        root.Rect!.SizeDelta = Size;
        var view = root.Add<T>();
        root.Cover("Ground").Show(Assets.Sprite(NewGamePictures.BannerGround));
        view.CardImageAtlasPath = NewGamePictures.Banners;
        view.CardImage = root.Cover("Art").Show(null);
        var rim = root.Cover("Rim").Show(Assets.Sprite(NewGamePictures.BannerRim));
        (rim.Color, rim.CatchesPointer) = (edge, true);
        view.CardButton = root.Add<Button>(static button => button.Interactable = false);
        return view;
    }
}
