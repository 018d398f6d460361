namespace Quillmarsh.Emberveil.View;

// With several lines, the drawer lies over pieces and lands that can be chosen.
public partial class HintPanel
{
    /// <summary>The pointer is on the texts, and behind them a piece or a land waits for it.</summary>
    private bool IsHidingChoice()
    {
        if (!_showing || !ChoicesBehind.IsUnderPointer(HintParent))
            return false;

        for (int i = 0; i < Buttons.Children.Count; i++)
            if (Buttons.Children[i].IsActive && ChoicesBehind.IsUnderPointer(Buttons.Children[i]))
                return false;

        return ChoicesBehind.IsAny(WholeGroup);
    }
}
