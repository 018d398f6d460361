using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Turns the tokens of the text that a builder wrote into the label beside it.</summary>
public class TemplateReplacer : Component
{
    public Color SymbolColor = Color.White;

    protected override void OnCreated()
    {
        if (Node.Get<Label>() is { } label)
            label.Text = TextHelper.ReplaceTemplates(label.Text, HexColor.RGBToHex(SymbolColor));
    }
}
