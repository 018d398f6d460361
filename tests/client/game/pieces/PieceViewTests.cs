/*
 * Checks how a piece's view mirrors damage, extra health and highlighting, and when pointer input
 * reaches the callbacks registered for a prompt. Each test creates a piece in the rules, shows it
 * with Show and then steers the view through Player or by calling its world pointer methods
 * directly. Lights are animated, so time has to pass with Wait before LightOf can read a settled
 * colour.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>What a piece shows, and how it answers the hand of the player.</summary>
public sealed class PieceViewTests : PieceTest
{
    /// <summary>
    /// Damage first tilts the body, by at most one step for a town and two for a city, and the rest
    /// spoils extra health from the first marker on. A city with 3 damage and 2 extra health tilts
    /// by 2, which leaves 3 - 2 = 1 for the markers: "-+".
    /// </summary>
    [Theory]
    [InlineData(IslandPieceType.Town, 0, 0, 0, "")]
    [InlineData(IslandPieceType.Town, 1, 0, 1, "")]
    [InlineData(IslandPieceType.Town, 0, 1, 0, "+")]
    [InlineData(IslandPieceType.Town, 2, 1, 1, "-")]
    [InlineData(IslandPieceType.City, 2, 2, 2, "++")]
    [InlineData(IslandPieceType.City, 3, 2, 2, "-+")]
    [InlineData(IslandPieceType.Zezir, 4, 4, 1, "---+")]
    public void DamageTiltsTheBodyAndThenTakesTheExtraHealth(IslandPieceType type, int damage, int extraHealth, int tilt, string markers)
    {
        var view = Show(Create(type, Land(1), damage, extraHealth));
        Assert.Equal(view.DamageRotations[tilt], view.RotatingTransform!.LocalEuler);
        Assert.Equal(markers, string.Concat(view.ExtraHealthIndicators.Where(m => m.Node.IsActive).Select(m => m.DamagedIndicator.IsActive ? '-' : '+')));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void APressThatWandersAwayAndComesBackIsNoClick(bool wanders, int clicks)
    {
        var view = Show(Create(IslandPieceType.City, Land(1)));
        var other = Show(Create(IslandPieceType.Town, Land(1)), x: 2);
        var prompt = Ask(view.Piece, other.Piece);
        int clicked = 0;
        view.ActivateForSelectPiece(prompt, () => clicked++);
        other.ActivateForSelectPiece(prompt, () => { });
        Player.MoveTo(view);
        view.OnWorldDown();

        // The button stays down while the pointer visits the other piece. The click is still
        // delivered below, so the view itself must remember that the pointer had left it.
        if (wanders)
            Player.MoveTo(other);

        Player.MoveTo(view);
        view.OnWorldUp();
        view.OnWorldClick();
        Assert.Equal(clicks, clicked);
    }

    [Fact]
    public void OneClickAnswersEveryPromptThatWaitsForThePiece()
    {
        var view = Show(Create(IslandPieceType.City, Land(1)));
        var other = Create(IslandPieceType.Town, Land(1));
        var order = new List<string>();
        var select = Ask(view.Piece, other);
        var damage = Offer(new DealDamageActivation(
            Game, [Spirit], null, null, [(IslandPieceController)view.Piece, other], 1, null, setDamageInstead: false, isDamagePretend: false, null, null, null));
        view.ActivateForSelectPiece(select, () => order.Add("select"));
        view.ActivateForDealDamage(damage, () => order.Add("damage"));
        Player.Click(view);
        // The damage callback runs before the selection, although the selection was registered
        // first.
        Assert.Equal(["damage", "select"], order);

        // Withdrawing one prompt must leave the callback of the other in place, so the next click
        // adds just "select".
        view.DeactivateForDealDamage(damage);
        Player.Click(view);
        Assert.Equal(["damage", "select", "select"], order);

        view.DeactivateForSelectPiece(select);
        // With no prompt left the piece stops catching the pointer.
        Assert.False(view.Collider!.Enabled);
    }

    [Fact]
    public void TheLightFollowsTheHand()
    {
        var view = Show(Create(IslandPieceType.City, Land(1)));
        view.ActivateForSelectPiece(Ask(view.Piece, Create(IslandPieceType.Town, Land(1))), () => { });
        // Without the pointer the light is caught somewhere on its way, so a range is checked here
        // and no exact colour.
        Wait(0.7f);
        Assert.InRange(LightOf(view), 0.2f, 0.6f);

        Player.MoveTo(view);
        // A change of highlight has to be finished within 0.12 seconds, or the comparison with the
        // final colour fails.
        Wait(0.12f);
        Assert.Equal(PieceView.MeshHighlightColors[PieceView.ClickMouseOverHighlightIndex].R, LightOf(view), 0.01f);

        view.OnWorldDown();
        Wait(0.12f);
        Assert.Equal(PieceView.MeshHighlightColors[PieceView.ClickMouseDownHighlightIndex].R, LightOf(view), 0.01f);

        view.SetHighlighted(false);
        Wait(0.12f);
        Assert.Equal(0, LightOf(view));
    }

    /// <summary>Endless tweens of a piece that is gone would keep the screen awake.</summary>
    [Fact]
    public void AGlowingPieceTakesItsLightAlong()
    {
        var view = Show(Create(IslandPieceType.City, Land(1)));
        view.SetHighlighted(true, PieceView.CanClickHighlightIndex);
        Frame();
        view.Node.Destroy();
        Wait(0.2f);
        // Drawing between the two waits takes up what the removal itself has changed. A change
        // reported after the second wait must then come from something that is still running.
        Stage.Draw();
        Wait(0.2f);
        Assert.False(Stage.HasChanged);
    }

    /// <summary>
    /// Red alone is enough here, because it is compared with the red part of the highlight colours.
    /// </summary>
    private static float LightOf(PieceView view) => view.MeshRenderer!.OwnMaterials[0].Color.R;
}
