namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A single spirit has the whole upper edge.</summary>
public sealed class GameOneScene : GameScreenScene
{
    public override string Name => "game-one";
    protected override IReadOnlyList<string> Boards => ["A"];
    protected override int Turn => 1;
    protected override string Hint => "Choose how you grow this turn";
    protected override bool CanContinue => false;
}
