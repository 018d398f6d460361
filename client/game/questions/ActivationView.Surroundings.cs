using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// What stands around a decision: its hint, its Skip button and the dimmed screen behind it.
public abstract partial class ActivationView
{
    public virtual string? GetHintText(Activation activation) => null;

    public virtual string GetSkipButtonText(Activation activation) => "Skip";

    public virtual bool ShouldShowSkipButton(Activation activation) => activation is { CanBeUsedByView: true, IsOptional: true };

    /// <summary>For kinds that have one.</summary>
    public virtual bool UseDimmingPanel(Activation activation) => true;

    /// <summary>Dark while any prompt of this kind needs it. The card or power that asks lies in front.</summary>
    public virtual void UpdateDimmingPanel(Activation activation)
    {
        if (DimmingPanel == null)
            return;

        if (ActivationAllowProceed.Keys.Any(NeedsDimmingPanel))
            DimmingPanel.Show();
        else
            DimmingPanel.Hide();

        bool isInFront = NeedsDimmingPanel(activation);

        // Its panel may have been folded up since.
        if (FindSourceView(activation) is { } view && (view.Node.IsActiveInScene || !isInFront))
            view.SetInFront(isInFront, useGraphicRaycaster: true);
    }

    /// <summary>Called while a prompt goes, too: then its hint goes as well.</summary>
    protected void UpdateHint(Activation activation)
    {
        string? text = ActivationAllowProceed.ContainsKey(activation) && activation.CanBeUsedByView ? GetHintText(activation) : null;

        if (string.IsNullOrEmpty(text))
            GameViewController.HintPanel?.RemoveHint(activation);
        else
            GameViewController.HintPanel?.AddOrUpdateHint(activation, AddRule(activation, text));
    }

    protected void UpdateSkipButton(Activation activation)
    {
        if (ShouldShowSkipButton(activation))
            SkipButton?.Serve(activation, GetSkipButtonText(activation), () => IntendActivation(activation));
        else
            SkipButton?.Release(activation);
    }

    protected CardView? FindSourceCardView(Activation activation) =>
        activation.SourceCardController is { } card ? GameViewController.FindCardView(card, allowInspectorView: true) : null;

    /// <summary>Where a spirit is asked for, its presence on the island is an answer, too.</summary>
    protected IEnumerable<PieceView> FindFigures(SpiritController spirit) =>
        spirit.PresenceOnIsland.Select(presence => IslandView?.FindPieceView(presence)).OfType<PieceView>();

    /// <summary>Names pieces for hints and buttons: "a {Town}", "the piece".</summary>
    protected static string GetPieceText(IEnumerable<PieceController> pieces, bool useThe, bool useA)
    {
        string noun = FindCommonName([.. pieces]);

        if (useThe)
            return "the " + noun;

        if (!useA)
            return noun;

        return (noun == "{Explorer}" ? "an " : "a ") + noun;
    }

    protected static IEnumerable<IslandPieceType> FindTypes(IEnumerable<PieceController> pieces) =>
        pieces.OfType<IslandPieceController>().Select(static piece => piece.IslandPieceType).Distinct();

    /// <summary>Says which rule or card asks, as it is called there.</summary>
    protected static string NameRule(string? title, string hint) => title == null ? hint : $"<size=75%><b><smallcaps>{title}</smallcaps></b></size>: {hint}";

    private static string FindCommonName(List<PieceController> pieces)
    {
        if (pieces.Count == 0)
            return "piece";

        if (pieces.TrueForAll(static piece => piece.IsPresence))
            return "{Presence}";

        if (pieces.TrueForAll(static piece => piece.IsBlight))
            return "{Blight}";

        var types = pieces.Select(static piece => (piece as IslandPieceController)?.IslandPieceType).Distinct().ToList();
        return types is [{ } type] ? $"{{{type}}}" : "piece";
    }

    /// <summary>Innate powers have no card.</summary>
    private BaseView? FindSourceView(Activation activation) =>
        activation is { SourceCardController: null, SourcePowerController: { } power } ? GameViewController.FindPowerView(power, allowInspectorView: false) : FindSourceCardView(activation);

    /// <summary>Who decides for a kingdom or a scenario reads why, and why just there, as long as he is asked.</summary>
    private static string AddRule(Activation activation, string text)
    {
        if (activation.SourceController is not GameModifierController source)
            return text;

        return activation.GameController!.RuleAtWork is { } rule && rule.Owner == source
            ? $"<b>{rule.Title}:</b> {text}\n<size=80%>{rule.Text}</size>"
            : $"<b>{(source as AdversaryController)?.ShortTitle ?? source.Title}:</b> {text}";
    }

    private bool NeedsDimmingPanel(Activation activation) =>
        ActivationAllowProceed.ContainsKey(activation) && activation.CanBeUsedByView && UseDimmingPanel(activation);

    private void ShowAround(Activation activation)
    {
        UpdateHint(activation);
        UpdateDimmingPanel(activation);
        UpdateSkipButton(activation);
    }
}
