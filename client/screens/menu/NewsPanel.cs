using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece of news on the main menu. The menu brings it into sight as soon as there is something to show.</summary>
public sealed class NewsPanel : Component
{
    private const int MostTries = 3;
    private const float RetrySeconds = 5;

    // Set by the builder.
    public Label HeadingLabel = null!, DescriptionLabel = null!, ButtonLabel = null!;
    public Button? Button;
    public Image Image = null!;

    private Sprite? _defaultImageSprite;

    /// <summary>Something is shown.</summary>
    public bool Loaded { get; private set; }

    /// <summary>True if the news has a picture of its own.</summary>
    public bool UpdateNewsArea()
    {
        if (NewsHelper.DisplayNewsItem is not { } item)
            return false;

        (HeadingLabel.Text, DescriptionLabel.Text) = (item.Title ?? "", item.Description ?? "");
        Button?.Node.SetActive(!string.IsNullOrEmpty(item.ButtonTitle) && !string.IsNullOrEmpty(item.ButtonURL));
        ButtonLabel.Text = item.ButtonTitle ?? "";
        var picture = NewsHelper.CachedNewsImageTexture;
        Image.Sprite = picture ?? _defaultImageSprite;
        Loaded = true;
        return picture != null;
    }

    public Routine RefreshNews()
    {
        while (!ParseManager.Initialized)
            yield return Wait.Seconds(1);

        NewsHelper.UpdateNewsItems();

        if (NewsHelper.LastUpdated == null)
            yield break;

        NewsHelper.StoreUpdatedTime();

        if (!UpdateNewsArea())
            yield return Start(DownloadNewsImage());
    }

    /// <summary>A picture that isn't there yet may still come; one that never comes leaves the usual one.</summary>
    public Routine DownloadNewsImage()
    {
        if (NewsHelper.DisplayNewsItem is not { } item)
            yield break;

        if (string.IsNullOrEmpty(item.ImageURL))
        {
            Log.Debug("News image URL is null!");
            yield break;
        }

        for (int i = 0; i < MostTries && NewsHelper.DisplayNewsItem == item; i++)
        {
            if (NewsHelper.CachedNewsImageTexture is { } picture)
            {
                Image.Sprite = picture;
                yield break;
            }

            yield return Wait.Seconds(RetrySeconds);
        }

        Log.Warning("There is no picture for the news: " + item.ImageURL);
    }

    /// <summary>Bound to the link.</summary>
    public void NewsActionPressed()
    {
        if (NewsHelper.ReplaceURLTemplates(NewsHelper.DisplayNewsItem?.ButtonURL) is { Length: > 0 } link)
            Screen.OpenLink(link);
    }

    /// <summary>Bound to the buttons that leaf.</summary>
    public void ShowOtherNews(int offset)
    {
        if (NewsHelper.DisplayNewsItem == null)
            return;

        NewsHelper.DisplayRelativeItem(offset);

        if (!UpdateNewsArea())
            Start(DownloadNewsImage());
    }

    protected override void OnStarted()
    {
        _defaultImageSprite = Image.Sprite;
        UpdateNewsArea();

        if (NewsHelper.ShouldUpdate)
            Start(RefreshNews());
    }
}
