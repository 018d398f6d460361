using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Powers show their changed speed and cost.</summary>
public class ModifyPowersActionView : GameActionView<ModifyPowersAction>;
