/*
 * Gives subclasses a common type; the base finds their source from the record.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class ReflectionStatusEffectController(GameController g, StatusEffect e) : StatusEffectController(g, e)
{
}
