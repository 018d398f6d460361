using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a section of the manual and shows how far the reader is in it.</summary>
public sealed class HelpIndexButton : Component
{
    // Set by the builder.
    public Label TitleLabel = null!;
    public Slider Slider = null!;

    private Action? _clickHandler;

    public void ConfigureWithSection(HelpSection section, Action clickHandler)
    {
        _clickHandler = clickHandler;
        TitleLabel.Text = section.Title;
        Slider.Maximum = section.Pages.Count;
    }

    /// <summary>Bound to its button.</summary>
    public void Clicked() => _clickHandler?.Invoke();

    /// <param name="pageNumber">From 1; 0 while another section is open.</param>
    public void UpdateProgress(int pageNumber)
    {
        Slider.Value = pageNumber;
        SectionButton.Light(TitleLabel, isOpen: pageNumber > 0);
    }
}
