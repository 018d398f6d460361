using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What is still to come, as long as somebody asks for it: the player weighs it while he can do something about it.
public partial class EventMarks
{
    private readonly Dictionary<object, List<Mark>> _ahead = [];

    /// <summary>Where the invaders will act in a step, and how hard they will hit.</summary>
    /// <param name="asking">Ends it again.</param>
    /// <param name="state">Of the invaders.</param>
    public void ShowAhead(object asking, StateController state)
    {
        var lands = state.GameController!.FindLandsToActIn(state);
        HideAhead(asking);
        _ahead[asking] = [.. lands.Select(land => AddSteadyOutline(land, state.IsRavage ? Palette.Threat : Arrival)).OfType<Mark>()];

        if (state.IsRavage)
            _ahead[asking].AddRange(AddForecasts(lands));

        if (state.GameController.FindLossIn(state) is { } loss)
            ShowLosses(asking, loss.Lands.Select(land => (land, (LandLoss?)LandLoss.By(loss))));
    }

    /// <summary>The game may be lost there.</summary>
    public void ShowThreatened(object asking, IEnumerable<LandController> lands)
    {
        HideAhead(asking);
        _ahead[asking] = [.. lands.Select(land => AddSteadyOutline(land, Palette.Threat)).OfType<Mark>()];
    }

    /// <summary>Only the damage: the lands are lit already.</summary>
    public void ShowDamageAhead(object asking, IEnumerable<LandController> lands)
    {
        HideAhead(asking);
        _ahead[asking] = [.. AddForecasts(lands)];
    }

    /// <summary>What each land would cost whoever chooses it, beside all else that is shown for him.</summary>
    internal void ShowLosses(object asking, IEnumerable<(LandController Land, LandLoss? Loss)> lands)
    {
        var signs = lands
            .Where(static entry => entry.Loss != null)
            .Select(entry => (View: IslandView.FindLandView(entry.Land), entry.Loss))
            .Where(static entry => entry.View != null)
            .Select(entry => new LossSign(_layer, entry.View!, entry.Loss!))
            .ToList();

        if (signs.Count == 0)
            return;

        _ahead.TryAdd(asking, []);
        _ahead[asking].AddRange(signs);
        _marks.AddRange(signs);
        PlaceSigns();
    }

    /// <summary>Where a rule has just acted by itself.</summary>
    /// <param name="asking">Ends it again.</param>
    /// <param name="land">Gets the sign.</param>
    /// <param name="rule">Has a name.</param>
    /// <param name="picture">By which the player knows it again.</param>
    public void ShowRule(object asking, LandController land, NamedRule rule, Sprite? picture)
    {
        // A lasting effect has its picture there anyway.
        if (IslandView.FindLandView(land) is not { } view || view.DefendIndicator?.Shows(picture) == true)
            return;

        var sign = new RuleSign(_layer, view, rule, picture);
        _ahead.TryAdd(asking, []);
        _ahead[asking].Add(sign);
        _marks.Add(sign);
        PlaceSigns();
    }

    /// <summary>Pieces will go there.</summary>
    public void ShowGoal(object asking, LandController land) => ShowLand(asking, land, Palette.Gold);

    /// <summary>Pieces will leave it.</summary>
    /// <param name="asking">Ends it again.</param>
    /// <param name="land">Where they are.</param>
    /// <param name="spirit">Sends them away.</param>
    public void ShowOrigin(object asking, LandController land, SpiritController? spirit) => ShowLand(asking, land, Palette.OfSpirit(spirit?.Identifier));

    /// <summary>The player is asked to turn it over.</summary>
    public void ShowCard(object asking, Node card)
    {
        HideAhead(asking);
        var glow = new CardGlow(card);
        _marks.Add(glow);
        _ahead[asking] = [glow];
    }

    public void HideAhead(object asking)
    {
        if (!_ahead.Remove(asking, out var marks))
            return;

        foreach (var mark in marks)
            mark.Leave();
    }

    private void ShowLand(object asking, LandController land, Color color)
    {
        HideAhead(asking);

        // The power that moves the pieces may show it already.
        if (FindLight(land) == null && AddSteadyOutline(land, color) is { } outline)
            _ahead[asking] = [outline];
    }

    private LandOutline? AddSteadyOutline(LandController land, Color color)
    {
        if (IslandView.FindLandView(land) is not { } view)
            return null;

        var outline = new LandOutline(view, color, delay: 0) { IsSeenOnChoices = true };
        outline.Light(color, isTrace: false);
        _marks.Add(outline);
        return outline;
    }

    private List<Mark> AddForecasts(IEnumerable<LandController> lands)
    {
        var marks = new List<Mark>();

        foreach (var land in lands)
        {
            if (IslandView.FindLandView(land) is not { } view)
                continue;

            marks.Add(new RavageForecast(_layer, view, land.GameController!.GetDamageAhead(land), land.MaxHealth));
        }

        _marks.AddRange(marks);
        PlaceSigns();
        return marks;
    }
}
