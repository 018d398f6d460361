using Quillmarsh.Stage;

/// <summary>Lets the pointer pass where the image beside it is transparent.</summary>
#pragma warning disable CA1050 // Known by this bare name.
public sealed class AlphaHitTestImage : Component
#pragma warning restore CA1050
{
    public float MinimumThreshold = 0.1f;

    protected override void OnCreated()
    {
        if (Node.Get<Image>() is { } image)
            image.AlphaThreshold = MinimumThreshold;
    }
}
