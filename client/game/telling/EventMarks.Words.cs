using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Signs on the island explain themselves while the pointer rests on them. They catch nothing: a click goes to the land below.
public partial class EventMarks
{
    /// <summary>The tooltip hangs on it, over the sign.</summary>
    private Node? _speaker;
    private Func<(string Title, string Text)>? _describe;
    private Node? _pointedSign;
    private Vector2 _pointer;

    /// <summary>Seconds on the sign; none as long as the sign has come to a resting pointer: the player hasn't asked for anything.</summary>
    private float? _rest;

    private void ExplainSigns()
    {
        var (sign, describe) = IsPointerOnMap() ? FindSign() : default;

        if (sign == null || Pointer.WentDown() || BaseView.DraggingView != null)
        {
            Hush();
            _pointer = Pointer.Position;
            return;
        }

        if (sign != _pointedSign)
        {
            Hush();
            _pointedSign = sign;
        }

        if (_pointer != Pointer.Position)
            _rest ??= 0;

        _pointer = Pointer.Position;
        float before = _rest ?? 0;
        _rest += Clock.RealDelta;

        if (before < GameConstants.TooltipShowDelay && _rest >= GameConstants.TooltipShowDelay)
            Say(describe!);
    }

    private void Hush()
    {
        if (_pointedSign == null)
            return;

        (_pointedSign, _rest) = (null, null);
        _speaker?.Get<TooltipHelper>()!.HideTooltip();
    }

    private void Say(Func<(string Title, string Text)> describe)
    {
        _describe = describe;

        if (_speaker == null)
        {
            _speaker = _panelLayer.Add("Sign Words");
            TextTooltip.Add(_speaker, () => _describe!(), gap: 34);
        }

        var stage = Stage.Stage.Current;
        _speaker.Rect!.AnchoredPosition = (Pointer.Position - stage.ScreenSize / 2) / stage.Scale;
        _speaker.Get<TooltipHelper>()!.ShowTooltip();
    }

    /// <summary>Panels and windows may lie over it.</summary>
    private bool IsPointerOnMap() => Pointer.Over is not { } over || over == IslandView.Node || over.GetInParents<IslandView>() != null;

    private (Node? Sign, Func<(string Title, string Text)>? Describe) FindSign()
    {
        foreach (var mark in _marks)
            if (mark is LandSign { IsLeaving: false } sign && ChoicesBehind.IsUnderPointer(sign.Node))
                return (sign.Node, sign.Describe);

        foreach (var land in _lands)
            if (land is { Node.IsDestroyed: false, DefendIndicator: { } badge } && badge.FindUnderPointer() is { Sign: { } found } words)
                return (found, words.Describe);

        return default;
    }
}
