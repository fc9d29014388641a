namespace Game;

/// <summary>A pop-up of the home screen. It ends itself with <see cref="Hide"/>.</summary>
public abstract class MeetingMenuUnit : Behaviour
{
    public event Action<MeetingMenuUnit>? OnClosed;

    public abstract UnitType Type { get; }

    /// <summary>Comes once, before it shows.</summary>
    public abstract void Init();

    public virtual void Show() { }

    /// <summary>Asked of the template.</summary>
    public abstract bool IsNeedToShow();

    public void Hide()
    {
        OnClosed.Raise(this);
        Destroy(Object);
    }
}

/// <summary>The pop-ups of the home screen.</summary>
public enum UnitType { PrivacyBanner = 0, Questionnaire = 1, FullDisk = 2 }
