using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RemoveTokensAction(GameController g, BaseController? source, IEnumerable<TokenController> tokensBeingRemoved) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<TokenController> TokensBeingRemoved { get; } = tokensBeingRemoved.ToList();
    public LocationController? GetTokenOrigin(TokenController piece) => throw new NotImplementedException();
}
