using System.Collections;
using Vuro.ToolKit.AppConfiguration.EventTypes;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.LegacyInput;

namespace Game;

/// <summary>The home screen: an easel with the chosen animal, its items, and the strip to choose another one.</summary>
public sealed partial class StartModule : NavigatorModule
{
    private const float FadeTime = 0.75f;

    public LoopSelectionScroll selectScroll = null!;
    public MeetingSystem meetingSystem = null!;
    public Pagination pagination = null!;
    public ItemsContainerBehaviour itemsContainer = null!;
    public EaselBehaviour easel = null!;
    public RandomAnimationBehaviour pencil = null!;
    public Animator buttonsContainerAnimator = null!;

    /// <summary>The place for other apps, where there is one.</summary>
    public PromoController? promo;

    private ICrossPromoLoader? crossPromoLoader;
    private CharacterBehaviour currentCharacter = null!;
    private RandomAnimationBehaviour? characterRandomAnimation;
    private QuentaAppUILang language;

    /// <summary>Something to draw or play with was chosen.</summary>
    public event EventHandler<SelectedCharacterOrItemEventArgs>? StartChoose;

    /// <summary>The screen shows what is no longer so, and needs a fresh scene.</summary>
    public event EventHandler? ReloadScene;

    /// <summary>On the easel.</summary>
    public CharacterBehaviour? CurrentCharacter => currentCharacter;

    public override NavigatorModuleType ModuleType => NavigatorModuleType.Start;

    private void Construct(ICrossPromoLoader crossPromoLoader) => this.crossPromoLoader = crossPromoLoader;

    public void Initialize(NavigatorData navigatorData)
    {
        if (Fading.IsFading) Fading.BeginFade(-1, FadeTime);
        InputMT.switchingCondition = InputMT.SwitchingCondition.Always;
        ActivateModule();
        AudioBundle.Instance?.UpdateBundle();
        StartRoutine(AudioDirector.SetupStartSceneVoice());
        StartRoutine(FollowWindow());

        currentCharacter = pagination.Initialize(ItemOrCharacterBehaviour.CharacterType.Null);
        currentCharacter.Object.SetActive(true);
        itemsContainer.Initialize();
        itemsContainer.SetItems(currentCharacter);
        // A home that is built anew comes out of the old one, in which the notes hang already.
        if (navigatorData is { PreviousModuleType: NavigatorModuleType.Start, CurrentModuleType: NavigatorModuleType.Start }) itemsContainer.Animator.Evaluate(1);
        easel.Initialize(currentCharacter);
        pagination.Click += PaginationOnClick;
        itemsContainer.Click += ItemsContainerOnClick;
        easel.Click += EaselOnClick;

        MessageBus.Subscribe<QuentaAppUIViewMode, bool>(AMEvents.showUIView, OnMenuInfoOpen);
        MessageBus.Subscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnMenuInfoClose);
        MessageBus.Subscribe(PrefNames.StartScene.ClearGaleryEvent, OnMenuClearClose);

        LetFidget();
        meetingSystem.Initialize(navigatorData);
        selectScroll.Initialize();
    }

    public override void DeactivateModule()
    {
        MessageBus.Unsubscribe<QuentaAppUIViewMode, bool>(AMEvents.showUIView, OnMenuInfoOpen);
        MessageBus.Unsubscribe<QuentaAppUIViewMode>(AMEvents.closeUIView, OnMenuInfoClose);
        MessageBus.Unsubscribe(PrefNames.StartScene.ClearGaleryEvent, OnMenuClearClose);
    }

    private void OnMenuInfoOpen(QuentaAppUIViewMode mode, bool isShow)
    {
        if (!isShow) return;
        if (mode == QuentaAppUIViewMode.InfoView) language = AppState.instance.currentLang;
        selectScroll.IsActive = false;
    }

    private void OnMenuInfoClose(QuentaAppUIViewMode mode)
    {
        if (mode == QuentaAppUIViewMode.InfoView && AppState.instance.currentLang != language)
        {
            crossPromoLoader?.ChangedLanguage();
            AskForFreshScene();
        }
        selectScroll.IsActive = mode == QuentaAppUIViewMode.CrossPromotionView || !meetingSystem.IsShowing && AppState.instance.uiViewMode == 0;
    }

    /// <summary>A window that was resized gets a home screen of its own shape, once it keeps its size and nobody touches anything.</summary>
    private IEnumerator FollowWindow()
    {
        var (before, isBusy) = (Screen.WindowSize, true);
        while (isBusy || Screen.WindowSize == (Screen.Width, Screen.Height))
        {
            yield return Wait.Seconds(0.3f);
            isBusy = Screen.WindowSize != before || Input.IsPointerDown || AppState.instance.uiViewMode != 0 || AppState.instance.lockWidgets;
            before = Screen.WindowSize;
        }
        AskForFreshScene();
    }

    private void OnMenuClearClose() => AskForFreshScene();

    /// <summary>No tap reaches the old screen any more.</summary>
    private void AskForFreshScene()
    {
        pagination.Unsubscribe();
        itemsContainer.Unsubscribe();
        ReloadScene.Raise(this, EventArgs.Empty);
    }

    private void LetFidget()
    {
        characterRandomAnimation = currentCharacter.Object.GetComponentInChildren<RandomAnimationBehaviour>();
        SetFidgeting(true);
    }

    private void SetFidgeting(bool isAllowed)
    {
        pencil.EnableRandomAnimation = isAllowed;
        if (characterRandomAnimation is { IsAlive: true }) characterRandomAnimation.EnableRandomAnimation = isAllowed;
    }

    private void SetClickEnabled(bool isEnabled) => easel.ClickEnabled = itemsContainer.ClickEnabled = isEnabled;
}
