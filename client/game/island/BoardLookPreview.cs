/*
 * Refresh names the look, stops any paint still running and starts a new one. Paint waits first
 * for the board's dress, then for the picture made from it, and swaps the picture in only at the
 * end. Board, IsThematic and Picture must be set before Refresh is called.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows a board as it looks with the present options.</summary>
public sealed class BoardLookPreview : Component
{
    public string Board = "";
    public bool IsThematic;
    public Image Picture = null!;

    /// <summary>Names the look.</summary>
    public Label? Caption;

    private Handle _painting = Handle.Done;

    public void Refresh()
    {
        bool isOldChart = GameConstants.IsThematicStyleFromPreferences(IsThematic);

        if (Caption != null)
            Caption.Text = isOldChart ? "Old chart" : "Bright shore";

        // Without the stop, an earlier load that ends late could put its old look over the newer
        // one.
        _painting.Stop();
        _painting = Start(Paint(isOldChart, GameConstants.GetBoardStyle()));
    }

    /// <summary>The last picture stays until the new one is ready.</summary>
    private Routine Paint(bool isOldChart, BoardStyle style)
    {
        Picture.Enabled = Picture.Sprite != null;
        var dress = BoardLooks.Load(Board, 0, isOldChart, style == BoardStyle.Classic3D);

        while (!dress.IsCompleted)
            yield return null;

        // After a failed load nothing is swapped, so an earlier picture stays in view.
        if (dress.IsFaulted)
        {
            Log.Error($"Board {Board} can't be shown: {dress.Exception!.InnerException!.Message}");
            yield break;
        }

        var picture = BoardPictures.Get(Board, 0, dress.Result);
        var load = picture.Load();

        if (!load.IsDone)
            yield return load;

        (Picture.Sprite, Picture.Enabled) = (picture, true);
    }
}
