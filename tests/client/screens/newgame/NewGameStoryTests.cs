/*
 * Answers the pages of the story, which ask for the number of boards, the complexity of the
 * spirits and the adversary, and checks the island that results. Tell follows one path from the
 * first page to the closed panel, and one test runs it over many combinations. Choose waits before
 * its click so that the page accepts it, while DoubleClick clicks twice at once to show that the
 * second click is ignored. Buttons are found by the names of their nodes.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.ScreensNewGame;

/// <summary>Every way through the story ends with a game that can be started.</summary>
public sealed class NewGameStoryTests : NewGameTest
{
    private static readonly string[] Complexities = ["Low", "Moderate", "High", ""];
    private static readonly string[] Adversaries = ["", .. Everything.Adversaries];

    /// <summary>None: there are as many spirits as there will be.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(5)]
    [InlineData(2)]
    [InlineData(1)]
    public void EveryPathFillsTheIsland(int? readySpirits)
    {
        var content = Everything with { Spirits = [.. Everything.Spirits.Take(readySpirits ?? 8)] };
        // Opened once for all paths. Tell shows the panel again each time, so a path also has to
        // replace the island that the last one left.
        Open(withStory: true, content: content);

        // The kingdom doesn't depend on what was chosen before.
        for (int boards = 1; boards <= content.MaxBoards; boards++)
            for (int i = 0; i < Complexities.Length; i++)
                Tell(content, boards, Complexities[i], Adversaries[(i + boards) % Adversaries.Length]);
    }

    /// <summary>Nobody who plays for the first time is asked about kingdoms.</summary>
    [Fact]
    public void BeginnersMeetNoAdversary()
    {
        Open(withStory: true, PlayerExperienceLevel.Beginner);
        Choose("3");
        Choose("High");
        // The panel is closed after two answers, so the third page never came.
        Assert.False(Screen.StoryPanel.Node.IsActive);
        Assert.Equal((3, null), (Data.Boards.Count, Data.Adversary));
    }

    /// <summary>As soon as there are simple spirits only, nobody is asked how complex they should be.</summary>
    [Fact]
    public void SimpleSpiritsNeedNoQuestion()
    {
        Open(withStory: true, content: Everything with { Spirits = GameConstants.AvailableProgressionSpirits });
        Choose("2");
        // One answer is enough here: the page about complexity is left out, and the one about
        // adversaries with it.
        Assert.False(Screen.StoryPanel.Node.IsActive);
        Assert.Equal(2, Data.Spirits.Count);
    }

    /// <summary>Nobody has read what comes next: neither a page nor the island.</summary>
    [Fact]
    public void ADoubleClickAnswersOnePage()
    {
        Open(withStory: true);
        // DoubleClick waits only after its clicks, so the first page needs a wait of its own.
        Player.Wait(1);
        DoubleClick("1");
        Assert.Contains("When the Invaders came", Screen.StoryPanel.DescriptionLabel.Text);
        DoubleClick("Low");
        Assert.Contains("The first sign", Screen.StoryPanel.DescriptionLabel.Text);
        DoubleClick("TheKingdomOfBrandenburgPrussia");
        Assert.False(Screen.StoryPanel.Node.IsActive);
        // The last second click falls on the island, where it must not open the card of a spirit.
        Assert.False(Screen.FullCardPanel.Node.IsActive);
    }

    [Fact]
    public void PlayerMayChooseWithoutAStory()
    {
        Open(withStory: true);
        Click("Set It Up Myself");
        Assert.False(Screen.StoryPanel.Node.IsActive);
        Assert.Empty(Data.Boards);
    }

    [Fact]
    public void WhatHasBeenToldHolds()
    {
        Open(withStory: true);
        Choose("2");
        Click("Set It Up Myself");
        // The boards are laid at the first answer, so leaving on the second page keeps them, each
        // with a spirit.
        Assert.Equal((2, 2), (Data.Boards.Count, Data.Spirits.Count));
    }

    /// <summary>
    /// Runs one path and checks its outcome. Spirits of the wished complexity must be used as far
    /// as they go: with 3 boards and 2 such spirits, exactly 2 of them play and another fills the
    /// third board.
    /// </summary>
    private void Tell(NewGameContent content, int boards, string complexity, string adversary)
    {
        Screen.StoryPanel.Show();
        Frame();
        Choose(boards.ToString());

        // Without this button the story has ended after the number, as happens when only simple
        // spirits are ready.
        if (Screen.StoryPanel.ButtonParent.Find("Low") != null)
        {
            Assert.Contains($"only {boards} {(boards == 1 ? "Spirit was able to fight. It was" : "Spirits were able to fight. They were")}...", Screen.StoryPanel.DescriptionLabel.Text);
            Choose(complexity);
            Choose(adversary);
            Assert.Equal(adversary.Length == 0 ? null : adversary, Data.Adversary);
        }

        Assert.False(Screen.StoryPanel.Node.IsActive);
        // Distinct makes sure that no spirit has been given to two boards.
        Assert.Equal((boards, boards), (Data.Boards.Count, Data.Spirits.Distinct().Count()));
        Assert.Equal(boards, Island.BoardItems.Count(board => board.SpiritItemView != null));

        // As wished, as far as there are enough of them.
        if (Enum.TryParse(complexity, out Complexity wished))
            Assert.Equal(Math.Min(boards, content.Spirits.Count(spirit => FindComplexity(spirit) == wished)), Data.Spirits.Count(spirit => FindComplexity(spirit) == wished));
    }

    private static Complexity FindComplexity(string spirit) => DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>(spirit)!.Complexity;

    /// <summary>After a look at the page.</summary>
    private void Choose(string button)
    {
        // A click within the time of a double tap would be ignored by a page that has just
        // appeared.
        Player.Wait(GameConstants.MobileDoubleTapDelay);
        Player.Click(FindButton(button));
        Frame();
    }

    private void DoubleClick(string button)
    {
        // The place is found once, before the clicks, because the first one may already take the
        // button away. No frame passes between them.
        var place = Player.FindPlace(FindButton(button))!.Value;
        Player.Click(place);
        Player.Click(place);
        Player.Wait(GameConstants.MobileDoubleTapDelay);
    }

    private Button FindButton(string name) => Player.Find<NewGameStoryButton>(b => b.Node.Name == name).Button;
}
