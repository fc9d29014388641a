namespace Vuro.ToolKit.StandardMenus;

/// <summary>A menu that can be asked for from anywhere.</summary>
public interface IStandardMenu<in TConfig, in TEvents, TEventArgs> where TConfig : MenuConfig where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    /// <summary>Whether it shows now. Only then is anybody called back.</summary>
    /// <param name="events">None when nobody wants to hear of its end.</param>
    bool Show(TConfig config, TEvents? events);

    void Close();
}

/// <summary>A menu that comes in several designs.</summary>
public interface IStandardMenuDesigned<in TConfig, in TEvents, TEventArgs> where TConfig : MenuConfig where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    /// <inheritdoc cref="IStandardMenu{TConfig, TEvents, TEventArgs}.Show"/>
    bool Show(string design, TConfig config, TEvents? events);

    void Close();
}
