using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>What a pointer button does at the moment. One object a button, used again and again: copy what is needed later.</summary>
public sealed class PointerEvent(int button = 0)
{
    private Camera? _pressCamera;

    /// <summary>Screen pixels.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Since the last event of this kind.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>0 left, 1 right, 2 middle.</summary>
    public int Button => button;

    /// <summary>The interface camera, or that of the world object pressed.</summary>
    public Camera PressCamera { get => _pressCamera ?? Camera.Interface; set => _pressCamera = value; }

    /// <summary>The uppermost node under the pointer.</summary>
    public Node? Over { get; set; }

    /// <summary>The uppermost node under the pointer when the button went down.</summary>
    public Node? Pressed { get; set; }

    /// <summary>Gets the drag events. Clearing it ends the drag.</summary>
    public Node? Dragged { get; set; }

    internal void ResetPressCamera() => _pressCamera = null;
}
