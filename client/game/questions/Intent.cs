using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One answer of the player to one prompt. Without information it is a skip, or a prompt that asks for nothing but a click.</summary>
public class Intent(Activation? activation, bool allowProceed, params object?[]? information)
{
    public Activation? Activation => activation;

    /// <summary>The queue proceeds with the prompt. Otherwise the offer that waits for the answer does.</summary>
    public bool AllowProceed => allowProceed;
    public IReadOnlyList<object?>? Information => information;

    /// <summary>Hands the answer to the prompt. The kind of the prompt says what the information holds.</summary>
    public virtual void GiveInfo()
    {
        switch (activation)
        {
            case SelectLocationActivation location: location.GiveInfo(First<LocationController>()); break;
            case SelectPieceActivation piece: piece.GiveInfo(First<PieceController>()); break;
            case SelectCardActivation card: card.GiveInfo(First<CardController>()); break;
            case SelectSpiritActivation spirit: spirit.GiveInfo(First<SpiritController>()); break;
            case SelectEffectActivation effect: effect.GiveInfo(First<Effect>()); break;
            case SelectGrowthGroupActivation group: group.GiveInfo(First<GrowthGroupController>()); break;
            case SelectPiecesActivation pieces: pieces.GiveInfo(All<PieceController>()); break;
            case GatherPiecesActivation gather: gather.GiveInfo(All<PieceController>()); break;
            case PushPiecesActivation push: push.GiveInfo(First<OrderedDictionary<PieceController, LocationController>>()); break;
            case DealDamageActivation damage: damage.GiveInfo(First<OrderedDictionary<DamageTargetController, int>>()); break;
            case ChooseElementsActivation elements: elements.GiveInfo(First<IEnumerable<ElementType>>()); break;
            case MovePresenceActivation move: GiveInfo(move); break;
            case UsePowerActivation power: GiveInfo(power); break;
            case ContinueActivation next: next.GiveInfo(endsOnlyRepeat: information is [true, ..]); break;
        }

        activation?.HasViewGivenInfo = true;
    }

    /// <summary>Both or none.</summary>
    private void GiveInfo(MovePresenceActivation move)
    {
        if (information is [PresenceController presence, LocationController destination])
            move.GiveInfo(presence, destination);
        else
            move.GiveInfo(null, null);
    }

    /// <summary>The target, the elements in use (none: all there are), and whether energy may be spent (unless told otherwise, it may).</summary>
    private void GiveInfo(UsePowerActivation power) => power.GiveInfo(
        First<PowerTargetController>(),
        information?.ElementAtOrDefault(1) as Dictionary<ElementType, int>,
        information?.ElementAtOrDefault(2) as bool? ?? true);

    private T? First<T>()
        where T : class => information is [T first, ..] ? first : null;

    /// <summary>None for a skip: the prompt then takes nothing.</summary>
    private IEnumerable<T>? All<T>() => information?.OfType<T>();
}
