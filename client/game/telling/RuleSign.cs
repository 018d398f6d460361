using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The picture of a rule that has just acted in the land, as on the notice that names it.</summary>
internal sealed class RuleSign : ForecastSign
{
    private const float Side = 58, Rim = 5;

    private readonly NamedRule _rule;

    public RuleSign(MarkLayer layer, LandView land, NamedRule rule, Sprite? picture)
        : base(layer, "Rule", land, Side, Palette.Gold, Side)
    {
        _rule = rule;
        Node.Image("Art", picture, Rim, Rim, Side - 2 * Rim, Side - 2 * Rim);
    }

    /// <summary>The notice may be read behind the banner of the next step, too.</summary>
    public override bool IsTrace => true;

    public override (string Title, string Text) Describe() => (_rule.Title, _rule.Text);
}
