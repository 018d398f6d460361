using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The light of a spirit runs over what its power aims at.</summary>
public class UsePowerActionView : GameActionView<UsePowerAction>;
