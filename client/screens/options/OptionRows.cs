using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Fills a panel of the options with rows, from the top to the bottom.</summary>
internal sealed class OptionRows
{
    private const float Edge = 34, Top = 92;
    private const float Title = 21;

    private readonly Node _panel;
    private readonly float _width;
    private float _next = Top;

    /// <summary>Added to each row, as far as there is room.</summary>
    private readonly float _spacing;
    private readonly float _height;
    private readonly List<Node> _rows = [];

    public OptionRows(Node parent, string title, float left, float top, float width, float height, float spacing = 0)
    {
        (_spacing, _height) = (spacing, height);
        _panel = parent.Image(title, "frames/panel-ink", left, top, width, height).Node;
        _width = width - 2 * Edge;
        _panel.Line(title, Edge, 24, _width, 40, 30, Weight.SemiBold, Palette.Bone, align: 0);
        _panel.Image("Line", (Sprite?)null, Edge, 72, _width, 1.5f).Color = Palette.Veil.WithAlpha(0.3f);
    }

    /// <summary>A switch that is bound to a setting, or without a key to nothing.</summary>
    public Toggle AddSwitch(string text, string explanation, string key, bool defaultValue, bool isLogged = false)
    {
        var row = AddRow(text, explanation, explanation.Length > 0 ? 76 : 60);
        var toggle = row.Switch(_width - 72, 4);

        if (key.Length > 0)
            toggle.Node.Add<OptionsCheckbox>(c =>
            {
                c.Toggle = toggle;
                c.PreferenceKey = key;
                c.DefaultValue = defaultValue;
                c.LogAnalyticsEvent = isLogged;
            });

        return toggle;
    }

    /// <summary>One of several: only the chosen one is seen, and the arrows lead to its neighbours.</summary>
    public Toggle[] AddChoice(string text, IReadOnlyList<string> choices)
    {
        var (value, previous, next) = AddSteps(text);
        var group = value.Node.Add<ToggleGroup>();
        Toggle[] toggles = [.. choices.Select(choice =>
        {
            var node = value.Node.Cover(choice);
            var toggle = node.Add<Toggle>(t => t.Group = group);
            toggle.Check = node.Line(choice, 0, 0, value.Node.Rect!.Size.X, value.Node.Rect.Size.Y, value.Size, Weight.SemiBold, Palette.Gold);
            return toggle;
        })];
        previous.Clicked += () => Choose(-1);
        next.Clicked += () => Choose(1);
        return toggles;

        void Choose(int step)
        {
            int chosen = Array.FindIndex(toggles, static toggle => toggle.IsOn);
            var neighbour = toggles[(chosen + step + toggles.Length) % toggles.Length];

            if (neighbour.CanBeUsed)
                neighbour.IsOn = true;
        }
    }

    /// <summary>A value between two arrows.</summary>
    public (Label Value, Button Previous, Button Next) AddSteps(string text, float valueWidth = 168)
    {
        return AddArrows(AddRow(text, "", 60), valueWidth);
    }

    /// <summary>At the right end of a row.</summary>
    public static (Label Value, Button Previous, Button Next) AddArrows(Node row, float valueWidth)
    {
        float width = row.Rect!.Size.X;
        var next = AddArrow(row, "Next", width - 44, turned: false);
        var previous = AddArrow(row, "Previous", width - 96 - valueWidth, turned: true);
        return (row.Line("", width - 48 - valueWidth, 2, valueWidth, 44, 19, Weight.SemiBold, Palette.Gold), previous, next);
    }

    public OptionsSlider AddSlider(string text, string key, float defaultValue, Func<float, string> describe, string maxHint = "")
    {
        var row = AddRow(text, "", 88);
        var track = row.Image("Track", "frames/slider-track", 0, 48, _width, 10);
        track.CatchesPointer = true;
        var fill = track.Node.Image("Fill", "frames/slider-fill", 0, 0, 1, 10).Node.Rect!;
        fill.AnchorMin = Vector2.Zero;
        fill.AnchorMax = Vector2.One;
        fill.SizeDelta = Vector2.Zero;
        fill.AnchoredPosition = Vector2.Zero;
        var knob = track.Node.Image("Knob", "frames/slider-knob", 0, 0, 64, 64);
        knob.Node.Rect!.AnchorMin = new(0.5f);
        knob.Node.Rect.AnchorMax = new(0.5f);
        knob.Node.Rect.AnchoredPosition = Vector2.Zero;
        knob.CatchesPointer = true;
        var slider = track.Node.Add<Slider>(s =>
        {
            s.Fill = fill;
            s.Knob = knob.Node.Rect;
            s.Face = knob;
            s.Normal = knob.Sprite;
            s.Over = Assets.Sprite("frames/slider-knob-hover");
        });
        var hint = maxHint.Length == 0 ? null : row.Line(maxHint, _width - 340, 0, 340, 46, 19, Weight.SemiBold, Palette.Gold, align: 1);
        return row.Add<OptionsSlider>(s =>
        {
            s.Slider = slider;
            s.PreferenceKey = key;
            s.DefaultValue = defaultValue;
            s.Describe = describe;
            s.MaxHint = hint?.Node;
            s.ValueLabel = row.Line("", _width - 220, 0, 220, 46, 19, Weight.SemiBold, Palette.Gold, align: 1);
        });
    }

    public Label AddText(float height)
    {
        var label = _panel.Label("Text", Edge, _next, _width, height, Palette.SmallestRules, color: Palette.Mist);
        _next += height;
        return label;
    }

    private Node AddRow(string text, string explanation, float height)
    {
        var row = _panel.Box(text, Edge, _next, _width, height);
        _rows.Add(row);
        MoveTogether();
        row.Line(text, 0, 0, _width, explanation.Length > 0 || height > 90 ? 34 : 46, Title, Weight.Medium, Palette.Bone, align: 0);

        if (explanation.Length > 0)
            row.Line(explanation, 0, 32, _width - 90, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist, align: 0);

        return row;
    }

    /// <summary>One row more must not leave the panel.</summary>
    private void MoveTogether()
    {
        const float below = 10;
        float needed = _rows.Sum(static row => row.Rect!.Size.Y);
        float spacing = Math.Min(_spacing, (_height - below - Top - needed) / _rows.Count);
        _next = Top;

        foreach (var row in _rows)
        {
            row.Rect!.Place(Edge, _next, _width, row.Rect.Size.Y);
            _next += row.Rect.Size.Y + spacing;
        }
    }

    private static Button AddArrow(Node row, string name, float left, bool turned)
    {
        var node = row.Box(name, left, 2, 44, 44);
        var button = node.MakeButton();
        var arrow = node.Image("Arrow", UiPictures.Pointer, 14, 14, 16, 16);
        arrow.Color = Palette.Veil;

        if (turned)
            arrow.Node.LocalEuler = new(0, 0, 180);

        return button;
    }
}
