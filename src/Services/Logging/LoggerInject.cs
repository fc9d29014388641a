using Vuro.ToolKit.Logging.Core.Filters;
using Vuro.ToolKit.Logging.Core.Targets;

namespace Vuro.ToolKit.Logging.Core.Inject;

/// <summary>Binds logs, filters and targets; the container hands them to the kernel when it starts.</summary>
public sealed class LoggerInject(ServiceContainer container)
{
    public ServiceContainer Container { get; } = container;

    /// <summary>Gives every class that asks for an <see cref="ILog"/> its own.</summary>
    public LoggerInject BindLogger()
    {
        Container.BindPerConsumer<ILog>(static consumer => new LogSystem(consumer));
        Container.Bind<StaticSystemInstaller>();
        return this;
    }

    /// <summary>Writes lines from this level on.</summary>
    public LoggerInject BindReleaseFilter(LogLevel releaseFilterLogLevel = LogLevel.Info) =>
        BindFilter(new FuncFilter((level, _, _, _) => level >= releaseFilterLogLevel));

    public LoggerInject BindFilter(ILoggerFilter filter)
    {
        Container.BindInstance(filter);
        return this;
    }

    public LoggerInject BindFilter<T>() where T : class, ILoggerFilter
    {
        Container.Bind<ILoggerFilter>().To<T>();
        return this;
    }

    public LoggerInject BindDebugConsoleFormatLog()
    {
        Container.Bind<ILoggerTarget>().To<DebugConsoleFormatLogTarget>();
        return this;
    }
}
