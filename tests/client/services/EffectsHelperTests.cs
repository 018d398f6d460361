/*
 * Plays sound effects on a real stage and looks at what the mixer then holds: refusals, missing
 * sounds, volumes, changes of scene and clicks. Every test calls MakeSounds first, which creates
 * the audio controller and waits until its sounds are complete. Stage and volume preference are
 * shared by the whole process, so Dispose puts both back.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>Sounds by name, with the volumes that the player has chosen.</summary>
[Collection("Stage")]
public sealed class EffectsHelperTests : IDisposable
{
    private readonly Stage.Stage _stage = Stage.Stage.Start(1920, 1080);
    private readonly LogLines _log = new();

    public void Dispose()
    {
        _log.Dispose();
        TypedPreferences.DeleteKey(GameConstants.EffectsVolumeKey);
        Stage.Stage.Reset();
    }

    [Fact]
    public void EffectsPlayUnlessChanceOrThemselvesForbidIt()
    {
        MakeSounds();
        Assert.NotNull(EffectsHelper.PlayEffect(GameConstants.EffectUndo));
        // No time has passed, so the first one still sounds and forbids this one; the next call,
        // without the restriction, may overlap it.
        Assert.Null(EffectsHelper.PlayEffect(GameConstants.EffectUndo, allowSimultaneous: false));
        Assert.NotNull(EffectsHelper.PlayEffect(GameConstants.EffectUndo));
        Assert.Null(EffectsHelper.PlayEffect(GameConstants.EffectUndo, randomChance: -1));

        EffectsHelper.StopEffect(GameConstants.EffectUndo);
        // Two copies are playing by now, and a tenth of a second later neither may be left.
        _stage.Advance(0.1f);
        Assert.False(Sound.IsPlaying(GameConstants.EffectUndo));
    }

    [Fact]
    public void AMissingSoundIsReportedOnce()
    {
        MakeSounds();
        Assert.Null(EffectsHelper.PlayEffect("Trumpet"));
        Assert.Null(EffectsHelper.PlayEffect("Trumpet"));
        Assert.Equal(["There is no sound Trumpet."], _log.Warnings);
    }

    [Fact]
    public void OneSliderSetsBothKindsOfEffects()
    {
        MakeSounds();
        // These are the volumes without a stored preference, which is why Dispose deletes the key.
        Assert.Equal((0.8f, 1), (Sound.GetVolume(GameConstants.MusicCategory), Sound.GetVolume(GameConstants.EffectsCategory)));
        TypedPreferences.SetFloat(GameConstants.EffectsVolumeKey, 0.25f);
        // The stored value reaches the mixer through this call, which sets both categories from
        // the one key.
        AudioHelper.UpdateEffectsVolumeFromPrefs();
        Assert.Equal((0.25f, 0.25f), (Sound.GetVolume(GameConstants.EffectsCategory), Sound.GetVolume(GameConstants.LoopingEffectsCategory)));
    }

    [Fact]
    public void SoundsSurviveAChangeOfTheScene()
    {
        MakeSounds();
        Scenes.Register("Other", _ => { });
        Scenes.Load("Other");
        // A step of no length lets the new scene begin without letting sounds run out.
        _stage.Advance(0);
        Assert.NotNull(EffectsHelper.PlayEffect(GameConstants.EffectClickLight));
    }

    /// <summary>The component hears of a click from its button and from the pointer, but the player must not. A right click asks for more about what lies there.</summary>
    [Theory]
    [InlineData(typeof(Button), true, 0, 1)]
    [InlineData(typeof(Button), false, 0, 0)]
    [InlineData(typeof(Toggle), true, 0, 1)]
    [InlineData(typeof(Toggle), false, 0, 0)]
    [InlineData(null, true, 0, 1)]
    [InlineData(null, true, 1, 0)]
    public void AClickSoundsOnce(Type? control, bool isUsable, int mouseButton, int sounds)
    {
        int rightClicks = 0;
        MakeSounds();
        Node? node = null;
        Scenes.Register("Click", scene =>
        {
            var root = scene.Add("Screen");
            root.Add<Canvas>();
            root.Add<HitTester>();
            root.Add<Clicker>().RightClick += () => rightClicks++;
            node = Node.Ui("Click here", root);
            node.Add<Image>();

            // With null the node has no control, so the pointer alone must cause the sound; a
            // control that isn't usable must keep it silent.
            if (control == typeof(Button))
                node.Add<Button>().Interactable = isUsable;
            else if (control == typeof(Toggle))
                node.Add<Toggle>().Interactable = isUsable;

            node.Add<PointerSFX>(sound => sound.PlayPointerDownEffect = PointerDownEffect.ClickStart);
        });
        Scenes.Load("Click");
        _stage.Advance(0);
        new TestPlayer(_stage).Click(node!.Get<PointerSFX>()!, mouseButton);
        // Two sounds here would mean that button and pointer were both answered.
        Assert.Equal(sounds, Sound.Playing(GameConstants.EffectsCategory).Count);
        // The button's number serves as the expected count: 0 for a left click, 1 for a right one.
        Assert.Equal(mouseButton, rightClicks);
    }

    private void MakeSounds()
    {
        Assets.AddFolder(Path.Combine(AppContext.BaseDirectory, "assets"));
        AudioHelper.CreateAudioControllerIfNecessary();

        // A single busy processor works on them for nearly a minute.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                // Waiting alone isn't enough: the stage has to step for the controller to get its
                // turn. After three minutes SpinUntil gives false and the test fails.
                _stage.Advance(0);
                return AudioController.Instance!.IsComplete;
            },
            TimeSpan.FromMinutes(3)));
    }
}
