/*
 * Moves one explorer from ship to button and plants the flag there, either as an animation or at
 * once. Configure has to come first, since it sets the button and the targets that the other
 * methods use. A button with a NextButton gets a second MainMenuShip, nested under the first
 * explorer, so ships form a chain that Configure, Refresh and the flag methods walk down. Animate
 * plays the whole chain in turn, while ShowFlagImmediate stops whatever is running and jumps to
 * the same end. PlantFlag is the step both share, and it marks the button as planted.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Brings an explorer to the shore, who walks to a button of the main menu and plants its flag there.</summary>
public sealed class MainMenuShip : Component
{
    private const float Tiny = 0.01f;
    /// <summary>
    /// Share of the way walked in the first second; the other 70 percent take two seconds.
    /// </summary>
    private const float FirstStep = 0.3f;

    public Node? CoastTarget;
    public Node? ButtonTarget;

    /// <summary>Carries the explorer, the flag and the ship of the next button.</summary>
    public Node ExplorerParent = null!;

    public Image ShipImage = null!;
    public Image ExplorerImage = null!;
    public Image FlagImage = null!;
    public Label FlagLabel = null!;
    public Node Pole = null!;
    public Sprite? ExplorerWithFlagSprite;

    private MainMenuShip? _nextShip;
    private MainMenuButton _button = null!;

    /// <summary>
    /// Asked anew at each use, so a button that has gone in the meantime ends the chain.
    /// AnimateButton and ShowFlagOnButtonImmediate go by the field instead.
    /// </summary>
    private MainMenuShip? NextShip => _nextShip is { _button.IsLive: true } ? _nextShip : null;

    public void Configure(MainMenuButton button)
    {
        _button = button;
        ExplorerImage.Node.SetActive(false);
        FlagImage.Node.SetActive(false);

        if (button.NextButton != null)
        {
            // As a child of ExplorerParent the second crew travels along and sets out from where
            // the first explorer stands. Its own ship stays hidden, and the whole node is inactive
            // until its turn comes.
            _nextShip = MainMenuTemplate.Ship.Create(ExplorerParent);
            _nextShip.Node.ToFirst();
            _nextShip.Configure(button.NextButton);
            _nextShip.ShipImage.Node.SetActive(false);
            _nextShip.Node.SetActive(false);
        }

        (CoastTarget, ButtonTarget) = (button.CoastTarget, button.ButtonTarget);

        // The second of two buttons has no coast, so its ship keeps the size of the template.
        if (CoastTarget != null)
            ShipImage.Node.Rect!.SizeDelta = CoastTarget.Rect!.Size;

        FitFlag();
    }

    public Routine Animate()
    {
        if (CoastTarget != null)
        {
            float sailing = Vary(4, 0.5f);
            // Once the coast is the parent, local zero is the water line where the ship should
            // lie.
            Node.SetParent(CoastTarget);
            yield return Node.MoveTo(Vector3.Zero, sailing).With(Ease.CubicOut);
            WiggleShip();
        }

        // Measured after sailing, because the ship has carried the explorer along. With 200 to go,
        // the first step covers 60.
        var way = ButtonTarget!.Position - ExplorerParent.Position;
        ExplorerImage.Node.SetActive(true);
        ExplorerImage.Node.LocalScale = new(Tiny);
        ExplorerImage.Node.ScaleTo(1, 1);
        yield return ExplorerParent.MoveToWorld(ExplorerParent.Position + way * FirstStep, 1).With(Ease.CubicIn);

        EffectsHelper.PlayEffect(GameConstants.EffectIntroExplorer);
        yield return ExplorerParent.MoveToWorld(ButtonTarget.Position, 2).With(Ease.CubicOut);

        // The button counts as planted before the flag unfolds, so a click during that half second
        // is no longer recorded.
        PlantFlag();
        FlagImage.Node.LocalScale = new(Tiny, 1, 1);
        EffectsHelper.PlayEffect(GameConstants.EffectIntroFlag);
        yield return FlagImage.Node.ScaleTo(1, 0.5f);
        WiggleFlag();

        if (NextShip is not { } next)
            yield break;

        yield return Wait.Seconds(Vary(1, 0.1f));
        next.Node.SetActive(true);
        // The routine runs on the next ship, so that ship's own StopRoutines can end it.
        yield return next.Start(next.Animate());
    }

    /// <summary>For a button that appears while the others already have their flags, or are getting them.</summary>
    public Routine AnimateButton(MainMenuButton button)
    {
        if (_button == button)
        {
            yield return Start(Animate());
        }
        else if (_nextShip is { } next)
        {
            next.Node.SetActive(true);
            yield return next.Start(next.AnimateButton(button));
        }
    }

    /// <summary>The end of <see cref="Animate"/> for this button and those that follow it.</summary>
    public void ShowFlagImmediate()
    {
        // Routine and tweens must stop before anything is placed, or they would go on moving it
        // afterwards.
        StopRoutines();
        StopMoving();

        if (CoastTarget != null)
        {
            Node.SetParent(CoastTarget);
            Node.LocalPosition = Vector3.Zero;
            WiggleShip();
        }

        ExplorerParent.Position = ButtonTarget!.Position;
        ExplorerImage.Node.SetActive(true);
        PlantFlag();
        WiggleFlag();

        if (NextShip is not { } next)
            return;

        next.Node.SetActive(true);
        next.ShowFlagImmediate();
    }

    public void ShowFlagOnButtonImmediate(MainMenuButton button)
    {
        if (_button == button)
        {
            ShowFlagImmediate();
        }
        else if (_nextShip is { } next)
        {
            next.Node.SetActive(true);
            next.ShowFlagOnButtonImmediate(button);
        }
    }

    /// <summary>After a button has gone or has become the main one.</summary>
    public void Refresh()
    {
        FlagLabel.Color = _button.IsMain ? Palette.OnEmber : Palette.PaperInk;
        // The picture is taken from the button, so MakeMain shows on the flag after a Refresh.
        FlagImage.Sprite = _button.Node.Get<Button>()!.Normal;

        // Comes before the early return, so ships further down are refreshed even when this button
        // is gone.
        _nextShip?.Refresh();

        if (_button.Node.IsActive)
            return;

        ExplorerImage.Node.SetActive(false);
        FlagImage.Node.SetActive(false);
    }

    public void WiggleShip()
    {
        if (GameConstants.UseInstantAnimations)
            return;

        ShipImage.Node.MoveTo(new(0, 2, 0), Vary(2, 0.1f)).Forever();
        ShipImage.Node.TurnToEuler(new(0, 0, 3), Vary(2, 0.1f)).Forever();
    }

    public void WiggleFlag()
    {
        // The cloth swells by up to 2 percent of its width. The tween is started on the component,
        // which is why StopMoving lists that too.
        if (!GameConstants.UseInstantAnimations)
            this.Value(1, 1.02f, Vary(2, 0.1f), width => FlagImage.Node.LocalScale = new(width, 1, 1)).Forever();
    }

    /// <summary>
    /// Evenly spread around the middle: Vary(4, 0.5f) gives 3.5 up to 4.5. It keeps the ships from
    /// moving in step.
    /// </summary>
    private static float Vary(float middle, float by) => middle + (Random.Shared.NextSingle() * 2 - 1) * by;

    /// <summary>The cloth lies on the button; its pole reaches down to the explorer's feet.</summary>
    private void FitFlag()
    {
        var cloth = _button.Node.Rect!;
        var foot = ButtonTarget!.LocalPosition;
        FlagImage.Node.Rect!.SizeDelta = cloth.Size;
        // ExplorerParent ends up on the foot, so the place of the cloth is measured from there.
        // The flag's pivot is the middle of its left edge, hence X and Center.Y.
        FlagImage.Node.LocalPosition = new(cloth.Local.X - foot.X, cloth.Local.Center.Y - foot.Y, 0);
        float above = Pole.Rect!.AnchoredPosition.Y;
        // For a foot 190 below the top of the cloth the pole gets 190 plus the piece that stands
        // out above.
        Pole.Rect.SizeDelta = Pole.Rect.SizeDelta with { Y = cloth.Local.Top - foot.Y + above };
        FlagLabel.Text = _button.Title;
        Refresh();
    }

    private void StopMoving()
    {
        foreach (object target in (object[])[this, Node, ExplorerParent, ShipImage.Node, ExplorerImage.Node, FlagImage.Node])
            Tweens.Kill(target);

        // A tween killed halfway may leave a scale near Tiny.
        ExplorerImage.Node.LocalScale = FlagImage.Node.LocalScale = Vector3.One;
    }

    private void PlantFlag()
    {
        ExplorerImage.Sprite = ExplorerWithFlagSprite;
        // A button that is hidden by now gets no flag, though the rest of its state is set all the
        // same.
        FlagImage.Node.SetActive(_button.Node.IsActive);

        // From now on the flag shows whether the button is touched.
        _button.Node.Get<Button>()!.Face = FlagImage;
        _button.Hint?.SetActive(false);
        _button.SymbolImage?.Node.SetActive(false);
        _button.FlagPlanted = true;
    }
}
