/*
 * Shows one effect of a card as a button and passes the click on as the answer. Configure has to
 * run first: it stores the effect and the answer, arms the view and brings it to the front.
 * OnPointerDown notes when the press began, and Clicked measures from there, so that a long press
 * on a mobile platform hides the tooltip instead of choosing the effect.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One of several effects of a card from which the player chooses.</summary>
public class SelectEffectButton : BaseView, IPointerDown
{
    /// <summary>Above the card that lies in front of the dimmer.</summary>
    private const int EffectSorting = 2;

    public Label Label = null!;
    public Button Button = null!;
    public ShowFullCard? ShowFullCard;

    /// <summary>The emblems of the spirits that decide, by their place in the game.</summary>
    public Image[] SpiritImages = [];

    private Effect? _effect;
    private Action? _answer;
    private float? _touchDownTime;

    public override object? Subject => _effect;

    public override Component FindClickTarget(Activation activation) => Button;

    public void Configure(SelectEffectActivation activation, Effect effect, Action completionHandler, bool showSpirit)
    {
        Label.Text = TextHelper.ReplaceTemplates(effect.Description);
        (_effect, _answer) = (effect, completionHandler);
        Arm(activation, completionHandler);
        SetInFront(true, EffectSorting, useGraphicRaycaster: true);

        if (showSpirit)
            ShowSpiritImage(activation);
    }

    public void OnPointerDown(PointerEvent e) => _touchDownTime = Clock.Now;

    public void Clicked()
    {
        // Without a noted press the elapsed time is about zero, and the click counts as short.
        float elapsed = Clock.Now - (_touchDownTime ?? Clock.Now);
        // Forgotten at once, so that a later click isn't measured from this press.
        _touchDownTime = null;

        if (Platform.IsMobilePlatform && elapsed >= GameConstants.MobileLongPressDelay)
            Node.GetInParents<TooltipHelper>()?.HideTooltip();
        else
            _answer?.Invoke();
    }

    private void ShowSpiritImage(SelectEffectActivation activation)
    {
        var spirits = activation.GameController!.SpiritControllers;

        // Image and spirit share an index: the third image belongs to the third spirit. The
        // smaller count ends the loop.
        for (int i = 0; i < Math.Min(SpiritImages.Length, spirits.Count); i++)
        {
            var spirit = spirits[i];

            if (spirit != activation.SourceSpiritController && !activation.DecisionMakers.Contains(spirit))
                continue;

            SpiritImages[i].Sprite = Assets.Sprite("emblems/Flower_" + spirit.Identifier);
            SpiritImages[i].Node.SetActive(true);
        }
    }
}
