using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Makes the scroll view beside it feel as usual on this kind of device.</summary>
public sealed class MobileScrollbarHelper : Component
{
    /// <summary>A Mac sends more steps the faster the wheel turns, so each of them has to move less.</summary>
    private const float MacWheelFactor = 12 / 25f;

    protected override void OnStarted()
    {
        if (Node.Get<ScrollView>() is not { } view)
            return;

        bool isPhone = Platform.IsMobilePlatform;

        if (!isPhone && OperatingSystem.IsMacOS())
            view.WheelStep *= MacWheelFactor;
        else if (!isPhone || OperatingSystem.IsAndroid())
            view.Edges = ScrollView.Edge.Clamped;
    }
}
