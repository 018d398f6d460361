using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a section of the library and shows how far the player has leafed in it.</summary>
public sealed class CardBrowserIndexButton : Component
{
    // Set by the builder.
    public Slider Slider = null!;
    public Label TitleLabel = null!;

    public string SectionID { get; private set; } = "";

    public void Configure(string sectionID, int numPages)
    {
        SectionID = sectionID;
        Slider.Maximum = numPages;
    }

    /// <param name="pageNumber">From 1; 0 while another section is open.</param>
    public void UpdateProgress(int pageNumber)
    {
        Slider.Value = pageNumber;
        SectionButton.Light(TitleLabel, isOpen: pageNumber > 0);
    }
}
