using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class BaseControllerSourced : BaseController
{
    protected BaseControllerSourced(GameController? gameController, BaseController? source) : this(gameController, new[] { source }) { }
    protected BaseControllerSourced(GameController? gameController, IEnumerable<BaseController?>? sources) : base(gameController) => SourceControllers = sources;
    public IEnumerable<BaseController?>? SourceControllers { get; set; }
    public virtual SpiritController? SourceSpiritController => throw new NotImplementedException();
    public BaseController? SourceController => throw new NotImplementedException();
    public BaseModel? SourceModel => throw new NotImplementedException();
    public List<BaseController> SourceChain => throw new NotImplementedException();
    public string SourceString => throw new NotImplementedException();
    public PowerController? SourcePowerController => throw new NotImplementedException();
    public CardController? SourceCardController => throw new NotImplementedException();
    public GameAction? SourceGameAction => throw new NotImplementedException();
    public Activation? SourceActivation => throw new NotImplementedException();
    public StatusEffectController? SourceStatusEffectController => throw new NotImplementedException();
    public GrowthOptionController? SourceGrowthOptionController => throw new NotImplementedException();
    public StateController? SourceStateController => throw new NotImplementedException();
    public PresenceTrackNodeController? SourcePresenceTrackNodeController => throw new NotImplementedException();
    public ScenarioController? SourceScenarioController => throw new NotImplementedException();
    public UsePowerAction? SourceUsePowerAction => throw new NotImplementedException();
    public GainPowerCardAction? SourceGainPowerCardAction => throw new NotImplementedException();
    public ResolveFearCardAction? SourceResolveFearCardAction => throw new NotImplementedException();
    public DealDamageAction? SourceDealDamageAction => throw new NotImplementedException();
    public AddBlightAction? SourceAddBlightAction => throw new NotImplementedException();
    public RavageAction? SourceRavageAction => throw new NotImplementedException();
    public T? FindFirstTypeInSourceChain<T>() where T : class => throw new NotImplementedException();
    public List<T> FindTypeInSourceChain<T>() where T : class => throw new NotImplementedException();
    public T? GetSourceFromPowerInUse<T>(BaseController? source) where T : class => throw new NotImplementedException();
}
