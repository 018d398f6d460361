/*
 * Builds small chains of causes and asks the last link where it came from. Each Consequence takes
 * its sources in the constructor, and the chain is followed through them to the power, card,
 * spirit or prompt at the beginning. When no source is given, the game itself stands in as the
 * name of the cause.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>What an action or a prompt knows about its causes.</summary>
public sealed class SourceChainTests
{
    private readonly TestTable _table = new();

    private SpiritController Spirit => _table.Rules.SpiritControllers[0];

    [Fact]
    public void APowerInUseNamesItsCardAndItsSpirit()
    {
        var card = Spirit.Hand.PowerCardControllers.First();
        var prompt = new UsePowerActivation(_table.Rules, source: null, card.PowerController);
        // Two links lie between the action and the prompt, so the answers below can't come from a
        // direct source.
        var action = new Consequence(_table.Rules, new Consequence(_table.Rules, prompt));

        Assert.Same(card.PowerController, action.SourcePowerController);
        Assert.Same(card, action.SourceCardController);
        Assert.Same(Spirit, action.SourceSpiritController);
        Assert.Same(prompt, action.SourceActivation);

        // Only the three general classes know of the power in use.
        var effect = new Consequence(_table.Rules, card.PowerController);
        Assert.Same(card, effect.SourceCardController);
        // The card isn't a link of the chain; it is reached through the power that is. An innate
        // power has no card, so the same question gives null there.
        Assert.Null(effect.FindFirstTypeInSourceChain<PowerCardController>());

        var innate = Spirit.InnatePowerControllers[0];
        Assert.Null(new Consequence(_table.Rules, innate).SourceCardController);
        Assert.Equal(innate.Title, new Consequence(_table.Rules, innate).SourceString);
    }

    [Fact]
    public void TheChainHoldsEveryCauseOnce()
    {
        var land = _table["A1"];
        var first = new Consequence(_table.Rules, land);
        // The land is passed in directly and also comes along with the first consequence, yet it
        // appears once, after the nearer cause.
        var second = new Consequence(_table.Rules, first, land);

        Assert.Equal([first, land], second.SourceChain);
        Assert.Equal(land.Title, first.SourceString);
    }

    [Fact]
    public void WithoutACauseItIsTheGameItself()
    {
        // Without the cast, null would be taken as the params array itself; with it, the array
        // holds one null source, which is left out of the chain.
        var action = new Consequence(_table.Rules, (BaseController?)null);

        Assert.Equal("GameController", action.SourceString);
        Assert.Null(action.SourceSpiritController);
        Assert.Empty(action.SourceChain);
    }

    /// <summary>
    /// Adds no behaviour of its own, so the tests see what the base class does with its sources.
    /// </summary>
    private sealed class Consequence(GameController game, params BaseController?[] sources) : BaseControllerSourced(game, sources)
    {
        public override BaseModel? BaseModel => SourceModel;
    }
}
