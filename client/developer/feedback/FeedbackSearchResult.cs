using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A note that resembles what the tester is writing; a click opens it.</summary>
public class FeedbackSearchResult : Component
{
    public Label TitleLabel = null!;

    private string _url = "";

    public void Configure(TrelloCard card) => (TitleLabel.Text, _url) = (card.name, card.url);

    public void Clicked() => Screen.OpenLink(_url);
}
