using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Effects from which the player chooses while their card is nowhere on the screen: fear cards, for example.</summary>
public class EffectsPanel : BaseView
{
    private const float Width = 420, Padding = 20, Gap = 10, TitleHeight = 40, CardPlace = 120;

    private SelectEffectActivation? _activation;

    public static EffectsPanel Create(Node parent)
    {
        var root = Node.Ui("Effects", parent);
        root.Rect!.SizeDelta = new(Width, 0);
        root.Add<ColumnLayout>(column =>
        {
            column.Padding = new(Padding);
            column.Spacing = Gap;
            column.ChildAlignment = new(0.5f, 1);
            column.FitsChildren = true;
        });
        root.SetActive(false);
        return root.Add<EffectsPanel>();
    }

    /// <param name="activation">Its effects are shown.</param>
    /// <param name="title">Of what they belong to.</param>
    /// <param name="restrictedChoice">The only one that can be chosen; none for all.</param>
    /// <param name="callback">Gets the chosen one.</param>
    public void Show(SelectEffectActivation activation, string? title, string? restrictedChoice, Action<Effect> callback)
    {
        _activation = activation;
        Node.DestroyAllChildren();
        Node.SetActive(true);
        AddGround();

        // To be read under the pointer.
        if (activation.SourceCardController is { } card)
            CardViewFactory.CreateCardView(card, CardViewFactory.CardViewType.SmallCardFront, Node.Box("Card", 0, 0, CardPlace, CardPlace));

        Node.Line(title ?? "", 0, 0, Width - 2 * Padding, TitleHeight, Palette.Rules, Weight.SemiBold, Palette.Bone);

        foreach (var effect in activation.EffectChoices)
        {
            var button = CardChoices.Effect.Create(Node);
            button.Node.Name = effect.Identifier;
            button.Configure(activation, effect, () => callback(effect), showSpirit: true);
            button.Button.Interactable = restrictedChoice == null || restrictedChoice == effect.Identifier;
        }
    }

    public void Hide(SelectEffectActivation activation)
    {
        if (_activation != activation)
            return;

        _activation = null;
        Node.DestroyAllChildren();
        Node.SetActive(false);
    }

    private void AddGround()
    {
        var ground = Node.Cover("Ground");
        ground.Add<LayoutItem>(item => item.Ignore = true);
        ground.Show(Assets.Sprite("frames/panel-deep")).CatchesPointer = true;
    }
}
