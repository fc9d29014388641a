using System.Reflection;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Finds all classes that are marked with a <see cref="ConsoleCommandAttribute"/>.</summary>
public static class CommandFinder
{
    public static void AddAll(MenuViewBuilder menu, ConsoleSwitches switches, ServiceContainer services, params IEnumerable<Assembly> assemblies)
    {
        var found = assemblies.SelectMany(static a => a.GetTypes())
            .Select(static t => (Type: t, t.GetCustomAttribute<ConsoleCommandAttribute>()?.Path))
            .Where(static c => c.Path != null)
            // Single commands first, and then those that have a group of their own.
            .OrderBy(static c => c.Path!.Count(static s => s == '/')).ThenBy(static c => c.Path, StringComparer.Ordinal);
        foreach (var (type, path) in found)
        {
            if (typeof(IConsoleSwitch).IsAssignableFrom(type))
            {
                var made = (IConsoleSwitch)Make(type);
                switches.Add(path!, made);
                menu.AddSwitch(path!, made, switches.Store);
                continue;
            }
            var command = new Lazy<IConsoleCommand>(() => (IConsoleCommand)Make(type));
            menu.Add(path!, () => command.Value.Execute());
        }

        object Make(Type type)
        {
            var made = Activator.CreateInstance(type, nonPublic: true)!;
            services.Inject(made);
            return made;
        }
    }
}
