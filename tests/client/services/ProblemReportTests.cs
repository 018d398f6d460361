using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.Screens;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>A player reports a problem from the main menu.</summary>
public sealed class ProblemReportTests : ScreenTest
{
    private const string Summary = "Ravage twice", Description = "The same land was ravaged twice in one turn, after an undo.";

    private static string Folder => Path.Combine(GameSerializer.PersistentDataPath, "reports");

    public override void Dispose()
    {
        if (Directory.Exists(Folder))
            Directory.Delete(Folder, recursive: true);

        base.Dispose();
    }

    /// <summary>Whoever gets the report can go on with the very game.</summary>
    [Fact]
    public void AReportHoldsAGameThatCanBeContinued()
    {
        SaveGame();
        byte[] save = File.ReadAllBytes(ContinueFile);

        for (int i = 0; i < 25; i++)
            GameSerializer.CopyNextUndoFile();

        var form = OpenForm();
        (form.SummaryInput.Text, form.DescriptionInput.Text) = (Summary, Description);
        Click("Save Report");
        Frames();
        Assert.True(IsSeen("Thank you!"));
        string report = Assert.Single(Directory.GetDirectories(Folder));
        string[] files = [.. Directory.GetFiles(report).Select(static file => Path.GetFileName(file)!).Order(StringComparer.Ordinal)];
        Assert.Equal(20, files.Count(static file => file.Contains("Undo", StringComparison.Ordinal)));
        Assert.Contains(files, static file => file.Contains("Undo-024", StringComparison.Ordinal));
        Assert.Superset(new HashSet<string>(["report.json", "screenshot-1.png"]), files.ToHashSet());
        Assert.Contains(Description, File.ReadAllText(Path.Combine(report, "report.json")));

        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        File.Copy(Path.Combine(report, Path.GetFileName(ContinueFile)), ContinueFile);
        Assert.Equal(save, File.ReadAllBytes(ContinueFile));
        Assert.True(GameSerializer.IsContinueValid());
    }

    [Theory]
    [InlineData("123456789 ", Description, "Please include a short summary of your feedback (at least 10 characters).")]
    [InlineData(Summary, "  1234567890123456789012345678901234567890123456789  ", "Please include a detailed description (at least 50 characters).")]
    [InlineData(Summary, Description, "The feedback could not be sent. Please try again later.")]
    public void NothingThatWasWrittenIsLost(string summary, string description, string error)
    {
        using var log = new LogLines();
        var form = OpenForm();

        // Where the folder should be, a file lies.
        File.WriteAllText(Folder, "");
        (form.SummaryInput.Text, form.DescriptionInput.Text) = (summary, description);
        Click("Save Report");
        Frames();
        Assert.True(IsSeen(error));
        File.Delete(Folder);
        form.PutAside();
        Frames();

        form = OpenForm();
        Assert.Equal((summary, description), (form.SummaryInput.Text, form.DescriptionInput.Text));
        form.SummaryInput.Text = Summary;
        form.DescriptionInput.Text = Description;
        Click("Save Report");
        Frames();
        Assert.True(File.Exists(Path.Combine(Assert.Single(Directory.GetDirectories(Folder)), "report.json")));
    }

    /// <summary>Whoever is asked for more writes on.</summary>
    [Fact]
    public void AShortDescriptionIsContinued()
    {
        var form = OpenForm();
        (form.SummaryInput.Text, form.DescriptionInput.Text) = (Summary, "It stands still");
        Click("Save Report");
        Player.Write(", and no click helps.");
        Assert.Equal("It stands still, and no click helps.", form.DescriptionInput.Text);
    }

    private UserReportingPanel OpenForm()
    {
        if (MenuController.TopViewController != AppScreens.MainMenu)
            Open(AppScreens.MainMenu);

        var menu = Player.Find<MainMenuViewController>();
        Player.Click(menu.UserReportingPanel.UserReportButton!);
        Frames();
        return menu.UserReportingPanel;
    }
}
