using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>What an action or a prompt knows about its causes.</summary>
public sealed class SourceChainTests
{
    private readonly TestIsland _island = new("A");

    private SpiritController Spirit => _island.Rules.SpiritControllers[0];

    [Fact]
    public void APowerInUseNamesItsCardAndItsSpirit()
    {
        var card = Spirit.Hand.PowerCardControllers.First();
        var prompt = new UsePowerActivation(_island.Rules, source: null, card.PowerController);
        var action = new Consequence(_island.Rules, new Consequence(_island.Rules, prompt));

        Assert.Same(card.PowerController, action.SourcePowerController);
        Assert.Same(card, action.SourceCardController);
        Assert.Same(Spirit, action.SourceSpiritController);
        Assert.Same(prompt, action.SourceActivation);

        // Only the three general classes know of the power in use.
        var effect = new Consequence(_island.Rules, card.PowerController);
        Assert.Same(card, effect.SourceCardController);
        Assert.Null(effect.FindFirstTypeInSourceChain<PowerCardController>());

        var innate = Spirit.InnatePowerControllers[0];
        Assert.Null(new Consequence(_island.Rules, innate).SourceCardController);
        Assert.Equal(innate.Title, new Consequence(_island.Rules, innate).SourceString);
    }

    [Fact]
    public void TheChainHoldsEveryCauseOnce()
    {
        var land = _island["A1"];
        var first = new Consequence(_island.Rules, land);
        var second = new Consequence(_island.Rules, first, land);

        Assert.Equal([first, land], second.SourceChain);
        Assert.Equal(land.Title, first.SourceString);
    }

    [Fact]
    public void WithoutACauseItIsTheGameItself()
    {
        var action = new Consequence(_island.Rules, (BaseController?)null);

        Assert.Equal("GameController", action.SourceString);
        Assert.Null(action.SourceSpiritController);
        Assert.Empty(action.SourceChain);
    }

    private sealed class Consequence(GameController game, params BaseController?[] sources) : BaseControllerSourced(game, sources)
    {
        public override BaseModel? BaseModel => SourceModel;
    }
}
