/*
 * Ties each face to the template that builds it. The values are read from the static template
 * classes once, when the object is made, and can't be set afterwards. CardViewFactory keeps a
 * single instance: its FindTemplate picks among the CardView templates, while the spirit panels
 * and the innate power are taken directly.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The templates of all faces that <see cref="CardViewFactory"/> makes.</summary>
public sealed class CardViewPrefabs
{
    public Template<CardView> PowerCardFrontPrefab { get; } = PowerCardTemplates.Full;
    public Template<CardView> PowerSmallCardFrontPrefab { get; } = PowerCardTemplates.Small;
    public Template<CardView> FearCardFrontPrefab { get; } = EventCardTemplates.FearFull;
    public Template<CardView> FearSmallCardFrontPrefab { get; } = EventCardTemplates.FearSmall;
    public Template<CardView> InvaderCardFrontPrefab { get; } = EventCardTemplates.InvaderFull;
    public Template<CardView> InvaderCardBackPrefab { get; } = BackTemplates.InvaderFull;
    public Template<CardView> InvaderSmallCardFrontPrefab { get; } = EventCardTemplates.InvaderSmall;
    public Template<CardView> InvaderSmallCardBackPrefab { get; } = BackTemplates.InvaderSmall;
    /// <summary>
    /// Serves front and back alike; the view carries a healthy and a blighted frame for its two
    /// states.
    /// </summary>
    public Template<CardView> BlightCardPrefab { get; } = EventCardTemplates.BlightFull;
    public Template<CardView> BlightSmallCardPrefab { get; } = EventCardTemplates.BlightSmall;
    /// <summary>
    /// Also used for both faces.
    /// </summary>
    public Template<CardView> TerrorLevelCardPrefab { get; } = EventCardTemplates.TerrorFull;
    public Template<CardView> TerrorLevelSmallCardPrefab { get; } = EventCardTemplates.TerrorSmall;
    public Template<CardView> ScenarioCardFrontPrefab { get; } = ModifierCardTemplates.ScenarioFront;
    public Template<CardView> ScenarioCardBackPrefab { get; } = ModifierCardTemplates.ScenarioBack;
    public Template<CardView> AdversaryCardFrontPrefab { get; } = ModifierCardTemplates.AdversaryFront;
    public Template<CardView> AdversaryCardBackPrefab { get; } = ModifierCardTemplates.AdversaryBack;
    /// <summary>
    /// For each card without a back of its own, such as power and fear cards, and for a missing
    /// controller.
    /// </summary>
    public Template<CardView> FullCardBackPrefab { get; } = BackTemplates.Full;
    public Template<CardView> SmallCardBackPrefab { get; } = BackTemplates.Small;
    public Template<SpiritView> SpiritPanelFrontPrefab { get; } = FullSpiritTemplates.Front;
    public Template<SpiritView> SpiritPanelBackPrefab { get; } = FullSpiritTemplates.Back;
    public Template<PowerView> InnatePowerSmallPrefab { get; } = PowerCardTemplates.Innate;
}
