namespace Vuro.ToolKit.StandardMenus;

/// <summary>Applies filters to the label on its object, at the start and whenever the text is laid out anew.</summary>
public sealed class TextPostProcessing : Behaviour
{
    public List<TextFilter?> filters = [];

    private Label? textLabel;
    private bool isApplyingNow;

    /// <summary>The text as it was before the filters, and as they left it.</summary>
    private string original = "", filtered = "";

    public void ApplyFilters()
    {
        if (isApplyingNow || textLabel == null) return;
        isApplyingNow = true;
        // It may only have been laid out anew.
        original = textLabel.Text == filtered ? original : textLabel.Text;
        textLabel.Text = original;
        foreach (var filter in filters)
            if (filter is { IsAlive: true })
                Guard.Run(filter, Apply);
        filtered = textLabel.Text;
        // What the filters changed is laid out here, where that starts no second pass.
        _ = textLabel.TextRect;
        isApplyingNow = false;
    }

    protected override void OnEnable()
    {
        textLabel = GetComponent<Label>();
        Label.TextChanged += OnTextChanged;
    }

    protected override void OnDisable() => Label.TextChanged -= OnTextChanged;

    protected override void Start() => ApplyFilters();

    private void Apply(TextFilter filter) => filter.Apply(textLabel!);

    private void OnTextChanged(Label label)
    {
        if (label == textLabel) ApplyFilters();
    }
}
