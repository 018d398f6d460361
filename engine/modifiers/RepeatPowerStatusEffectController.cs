/*
 * Groups subclasses under one type, passing no questions to the base constructor.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class RepeatPowerStatusEffectController(GameController g, StatusEffect e) : StatusEffectController(g, e)
{
}
