using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The ways in which a piece leaves the island. Whoever runs them destroys the view afterwards.
public partial class PieceView
{
    private const float SinkDistance = 0.5f;
    private const float LongestDelay = 5, ShortestEnd = 1, LongestEnd = 3;

    internal const float LongestEndOfGameRemoval = LongestDelay + LongestEnd;

    /// <summary>Until this share of the time has passed, one sees clearly who it is that leaves.</summary>
    private const float ClearShare = 0.45f;

    public Routine AnimateDestruction() => Leave(GameConstants.PieceDestructionDuration);

    public Routine AnimateRemoval() => Leave(GameConstants.PieceRemovalDuration);

    /// <summary>One after the other, silently, without any order.</summary>
    public Routine AnimateEndOfGameRemoval()
    {
        float delay = Random.Shared.NextSingle() * LongestDelay;
        float duration = ShortestEnd + Random.Shared.NextSingle() * (LongestEnd - ShortestEnd);
        Vanish(duration, delay);
        FadeOutSlotLabel(duration, delay);
        yield return Wait.Seconds(delay + duration);
    }

    private Routine Leave(float duration)
    {
        if (Piece.IsIslandPiece)
            EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceDestroy);

        Vanish(duration, delay: 0);
        yield return Wait.Seconds(duration);
    }

    private void Vanish(float duration, float delay)
    {
        float clear = duration * ClearShare;

        if (Image != null)
        {
            Image.ColorTo(Image.Color.WithAlpha(0), duration - clear).After(delay + clear);
            return;
        }

        StopGlowing();
        Node.MoveBy(Upwards(-SinkDistance), duration).After(delay).With(Ease.CubicIn);

        // Towers are higher than the way down.
        Fade(0, duration - clear, delay + clear);
    }
}
