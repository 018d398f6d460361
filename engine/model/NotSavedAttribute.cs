namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Marks a field of a model or journal class that saved games leave out; it is worked out again after loading.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;
