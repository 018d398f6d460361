using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>An action was stopped: whatever its beginning has lit is put right.</summary>
public class CancelActionView : GameActionView<CancelAction>;
