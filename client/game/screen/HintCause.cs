using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Some questions come from no spirit and no card that the player has just used. The sign before their line says who is behind them.</summary>
internal static class HintCause
{
    /// <summary>None where the emblems of the spirits say enough.</summary>
    public static Sprite? FindSign(Activation activation) => activation switch
    {
        DealDamageActivation damage when IsStrikeOfZezir(damage) => Assets.Sprite("icons/Zezir"),
        SelectLocationActivation { SelectLocationReason: SelectLocationReason.RavageLand } => Assets.Sprite("frames/damage-marker"),
        SelectLocationActivation { SelectLocationReason: SelectLocationReason.CascadingBlight } => Assets.Sprite("icons/Blight"),
        SelectCardActivation { SelectCardReason: SelectCardReason.ForgetPower, SourceGainPowerCardAction: not null } => Assets.Sprite("frames/DeckBackSmall-Major"),
        _ => null,
    };

    /// <summary>The player decides for them whom they hit.</summary>
    public static bool IsStrikeOfZezir(DealDamageActivation damage) =>
        damage is { SourceRavageAction: not null, DamageAmountsBySource: { Count: > 0 } sources } && sources.Keys.All(static source => source is IslandPieceController { IsZezir: true });
}
