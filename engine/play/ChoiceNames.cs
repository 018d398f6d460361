using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Names what a player can choose, the same before saving and after loading. Pieces are named by what they are and where they
/// stand: their numbers may change. A land has another name whenever pieces come or go, or blight that spreads would be sent to
/// and fro between two lands for ever.
/// </summary>
internal static class ChoiceNames
{
    public static string Of(object choice) => choice switch
    {
        Activation prompt => Of(prompt),
        IslandPieceController piece => $"{piece.IslandPieceType} {piece.CurrentHealth} {piece.NumberOfStrifes} {piece.OwnerLocationController?.Identifier}",
        PresenceController presence => $"{presence.OwnerSpiritController?.Identifier} {presence.OwnerLocationController?.Identifier}",
        TokenController { IsStrife: true, OwnerLocationController.Owner: IslandPieceController carrier } => $"Strife {Of(carrier)}",
        TokenController token => $"{token.Token.TokenType} {token.OwnerLocationController?.Identifier}",
        PieceController piece => $"{piece.PieceType} {piece.OwnerLocationController?.Identifier}",
        LocationController location => $"{location.LocationType} {location.Identifier} {location.Location.NumberOfPieces}",
        BaseController controller => controller.Identifier ?? "",
        _ => $"{choice}",
    };

    public static string Of(Activation prompt) => $"{prompt.GetType().Name} {Join(prompt.DecisionMakers)} {GetSubject(prompt)}";

    private static string GetSubject(Activation prompt) => prompt switch
    {
        UsePowerActivation power => Of(power.PowerToUse),
        PlayPowerCardActivation card => Of(card.PowerCardToPlay),
        MovePresenceActivation move => $"{move.Range} {Join(move.DestinationChoices)}",
        GatherPiecesActivation gather => Of(gather.LandToGatherInto),
        PushPiecesActivation push => Of(push.LandToPushFrom),
        SpecialRuleActivation rule => rule.SpecialRuleIdentifier,
        SelectLocationActivation location => $"{location.SelectLocationReason} {Join(location.Choices)}",
        SelectPieceActivation piece => $"{piece.SelectPieceReason} {Join(piece.Choices)}",
        SelectCardActivation card => $"{card.SelectCardReason} {Join(card.Choices)}",
        _ => "",
    };

    private static string Join(IEnumerable<BaseController> controllers) => string.Join(',', controllers.Select(Of).Order(StringComparer.Ordinal));
}
