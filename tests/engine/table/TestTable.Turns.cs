using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

// The states of a turn, and what the player is offered in them.
internal sealed partial class TestTable
{
    /// <summary>The prompts that the first spirit can answer now.</summary>
    public IEnumerable<Activation> Offered => Rules.Activations.Where(prompt => prompt.IsEnabled && prompt.DecisionMakers.Contains(Spirit));

    public void SetState(StateType type) => Game.SetState(Game.States.First(state => state.StateType == type));

    public void RunState(StateType type)
    {
        SetState(type);
        Run(Rules.RunCurrentState(continuingGame: false));
    }

    public void SetTerrorLevel(int level)
    {
        if (level != Game.TerrorLevel)
            Game.SetTerrorLevelCard(Game.FearDeck.Cards.OfType<TerrorLevelCard>().First(card => card.TerrorLevel == level));
    }

    /// <summary>The rules begin anew over the same game, as after loading.</summary>
    public void Load()
    {
        Rules = CreateRules();
        Run(Rules.StartGame(continuingGame: true, forceRebuildAdjacencyMatrix: false));
        Run(Rules.FindActivation<StartOfGameActivation>()!.Proceed());
    }

    /// <summary>Answers a prompt out of the script and uses it.</summary>
    public void Use(Activation prompt)
    {
        _script.AnswerFirst([prompt]);
        Run(prompt.Proceed());
    }

    /// <summary>The first spirit takes these growth groups one after the other and answers all that they ask.</summary>
    public void Grow(params int[] groups)
    {
        var remaining = new Queue<int>(groups);

        while (Spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow)
        {
            if (Offered.First() is SelectGrowthGroupActivation question)
            {
                int group = remaining.Dequeue();
                question.GiveInfo(question.Choices.Single(choice => choice.GroupNumber == group));
                Run(question.Proceed());
            }
            else
            {
                Use(Offered.First());
            }
        }

        Assert.Empty(remaining);
    }
}
