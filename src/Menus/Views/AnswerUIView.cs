namespace Vuro.ToolKit.StandardMenus;

/// <summary>A small panel with an answer or two, that goes as soon as there is one.</summary>
public abstract class AnswerUIView<TEvents, TEventArgs> : CountedView, IUIViewDesigned<TEvents, TEventArgs>, IAnswered
    where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    public ButtonWidget closeButton = null!;

    /// <summary>None where the answer itself is pressed.</summary>
    public ButtonWidget? acceptButton;

    /// <summary>Around the panel; it closes, too.</summary>
    public ButtonWidget lockScreen = null!;

    protected TEvents? Events;
    protected string MenuType = "";

    private bool isAnswered;

    public event Action? Answered;

    public Canvas? Canvas => GetComponent<Canvas>();

    /// <summary>On the message bus.</summary>
    protected abstract string SuccessEvent { get; }

    protected abstract string CloseEvent { get; }

    public void Initialize(TEvents? events) => Events = events;

    public void SetDesignType(string design) => MenuType = design;

    protected abstract TEventArgs MakeSuccess();
    protected abstract TEventArgs MakeClosed();

    protected override void Start()
    {
        acceptButton?.Touched += _ => Accept();
        closeButton.Touched += _ => Close();
        lockScreen.Touched += _ => Close();
    }

    protected override void Update()
    {
        if (BackKey.IsFor(Object)) Close();
    }

    protected override void OnDestroy() => MessageBus.Dispatch(CloseEvent);

    protected virtual void Accept() => Answer(() =>
    {
        MessageBus.Dispatch(SuccessEvent);
        Events?.FireSucceed(MakeSuccess());
    });

    /// <summary>Whatever a listener does, the view goes.</summary>
    protected void Answer(Action tell)
    {
        if (isAnswered) return;
        isAnswered = true;
        Answered.Raise();
        Destroy(Object);
        Guard.Run(tell);
    }

    private void Close() => Answer(() => Events?.FireClosed(MakeClosed()));
}

/// <summary>A view that goes by itself.</summary>
public interface IAnswered
{
    /// <summary>Raised just before it goes.</summary>
    event Action? Answered;
}
