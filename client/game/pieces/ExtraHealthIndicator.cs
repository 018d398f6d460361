using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One point of health above what a piece normally has.</summary>
public class ExtraHealthIndicator : Component
{
    /// <summary>Shown when the point is lost.</summary>
    public Node DamagedIndicator = null!;

    public Billboard? CameraFacingBillboard;

    public void ShowDamaged(bool damaged) => DamagedIndicator.SetActive(damaged);

    public void FaceCamera(Camera camera)
    {
        if (CameraFacingBillboard != null)
            CameraFacingBillboard.Camera = camera;
    }
}
