using System.Reflection;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Finds the class of a rule by its full name, which is made of an identifier in the content.</summary>
internal static class RuleClasses
{
    /// <summary>The engine's own classes come first.</summary>
    public static Type? Find(string name) =>
        typeof(RuleClasses).Assembly.GetType(name)
        ?? AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type != null);

    /// <summary>Throws what the constructor throws, and when the class is of another kind.</summary>
    public static T Create<T>(Type type, params object?[] arguments) =>
        (T)Activator.CreateInstance(type, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null)!;
}
