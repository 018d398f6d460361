using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Something on the new-game screen that the player takes with the pointer.</summary>
public abstract class NewGameItemView : BaseView
{
    // Set by the builder.
    public Label? TitleLabel;
    public Image? MainImage;

    /// <summary>Has a picture for each identifier.</summary>
    public Atlas? MainImageAtlas;
}
