using Vuro.ToolKit.Logging.Core;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Finds the services of components that were made without any.</summary>
public static class WarnDiResolve
{
    private static readonly Logging.Core.Interfaces.ILog Log = LogFactory.Create(typeof(WarnDiResolve));

    /// <summary>The value, or where there is none the service of the whole program, with a warning.</summary>
    public static TValue For<TSource, TValue>(TSource source, TValue? value) where TSource : Component where TValue : class
    {
        if (value != null) return value;
        Log.Warning($"{source.GetType().Name} on '{source.Object.Name}' was not constructed via DI; {typeof(TValue).Name} is taken from the program's services.");
        return ServiceContainer.Project!.Resolve<TValue>();
    }
}
