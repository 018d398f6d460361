/*
 * Builds one view for each entry of a fixed list and finds the right one when an action has to be
 * shown. Build must run first: it puts the views on this node, hands each the screen it works on,
 * and files it under the action type it names. After that, GetViewForAction looks a view up by the
 * action's runtime type, while Find goes the other way and picks a view by its own class.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Holds the one view of each kind of action.</summary>
public class GameActionViewFactory : Component
{
    /// <summary>
    /// A view left out of this list is neither created nor found. Each entry is a delegate that
    /// waits for its node, since a static list has none.
    /// </summary>
    private static readonly Func<Node, GameActionView>[] Builders =
    [
        Add<AddBlightActionView>, Add<AddIslandPiecesActionView>, Add<AddStatusEffectActionView>, Add<AdjustCardPlaysActionView>,
        Add<AdjustFearGeneratedActionView>, Add<AdvanceInvaderCardsActionView>, Add<BuildActionView>, Add<CancelActionView>,
        Add<ChangeSpiritPhaseStatusActionView>, Add<ChangeStateActionView>, Add<CompleteSetupActionView>, Add<DealDamageActionView>,
        Add<DefendActionView>, Add<DestroyPiecesActionView>, Add<ExpireStatusEffectActionView>, Add<ExploreActionView>, Add<FlipCardActionView>,
        Add<FlipCardStackActionView>, Add<GainElementsActionView>, Add<GainEnergyActionView>, Add<GainPowerCardActionView>, Add<GameOverActionView>,
        Add<LoseElementsActionView>, Add<MessageActionView>, Add<ModifyMaxHealthActionView>, Add<ModifyPowersActionView>, Add<MoveCardActionView>,
        Add<MoveCardsActionView>, Add<MovePieceActionView>, Add<MovePiecesActionView>, Add<MovePresenceActionView>, Add<PayEnergyActionView>,
        Add<PlayPowerCardActionView>, Add<RavageActionView>, Add<RemoveBlightActionView>, Add<RemoveInvaderCardSlotActionView>,
        Add<RemoveIslandPiecesActionView>, Add<ReplacePieceActionView>, Add<ResolveBlightCardEffectActionView>, Add<ResolveFearCardActionView>,
        Add<RevealCardsActionView>, Add<RuleActionView>, Add<RunStateActionView>, Add<ScenarioUniqueActionView>, Add<SetTerrorLevelCardActionView>,
        Add<SpiritUniqueActionView>, Add<TimePassesActionView>, Add<UnplayPowerCardActionView>, Add<UsePowerActionView>,
    ];

    private readonly ViewsByType<GameActionView> _views = new();

    /// <summary>All of them, on this node.</summary>
    public void Build(GameViewController screen)
    {
        foreach (var build in Builders)
        {
            // The screen is set only after the view has been created, so a view can't use it while
            // it is being added.
            var view = build(Node);
            view.GameViewController = screen;
            _views.Add(view.ActionType, view);
        }
    }

    public GameActionView? GetViewForAction(GameAction action)
    {
        var view = _views.Find(action.GetType());

        // A missing view is logged and the caller gets null, so callers need a null check.
        if (view == null)
            Log.Error($"No GameActionView found for {action.GetType().Name}: {action}");

        return view;
    }

    /// <summary>For those who build it.</summary>
    internal TView Find<TView>()
        where TView : GameActionView => _views.All.OfType<TView>().Single();

    private static GameActionView Add<TView>(Node node)
        where TView : GameActionView, new() => node.Add<TView>();
}
