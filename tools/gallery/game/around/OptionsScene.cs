namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The options with both looks of the boards.</summary>
public sealed class OptionsScene : ScreenScene
{
    public override string Name => "screen-options";
    public override bool NeedsGpu => true;
    protected override string Screen => AppScreens.Options;
}
