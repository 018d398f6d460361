using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The year ends: played cards go, defence vanishes, the hurt stand up.</summary>
public class TimePassesActionView : GameActionView<TimePassesAction>;
