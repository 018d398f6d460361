using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Whatever the rules may ask or do, the screen has a view for it.</summary>
public sealed class ViewsForAllTests : ViewTest
{
    [Fact]
    public void EveryQuestionAndEveryEventHasAView()
    {
        Root.Add<ActivationViewFactory>().Build(null!);
        Root.Add<GameActionViewFactory>().Build(null!);

        // Those of a spirit and of cards that aren't on offer; tokens are taken away by the move within.
        Assert.Equal([typeof(SpecialRuleActivation)], FindUnseen<Activation, ActivationView>(static view => view.ActivationType));
        Assert.Equal([typeof(DestroyBoardAction), typeof(RemoveTokensAction)], FindUnseen<GameAction, GameActionView>(static view => view.ActionType));
    }

    private IEnumerable<Type> FindUnseen<T, TView>(Func<TView, Type> getType)
        where TView : class
    {
        var views = new List<TView>();
        Root.GetInChildren(views);
        return typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && !views.Exists(view => getType(view).IsAssignableFrom(type)))
            .OrderBy(static type => type.Name);
    }
}
