namespace Quillmarsh.Emberveil.View;

/// <summary>The sound of a click, by what the click is for.</summary>
public enum PointerDownEffect
{
    ClickLight = 0,
    ClickHeavy = 1,
    ClickGrow = 2,
    ClickBack = 3,
    ClickStart = 4,
    ClickPanelMove = 5,
}
