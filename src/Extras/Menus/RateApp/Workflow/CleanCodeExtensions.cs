namespace Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

/// <summary>Writes ways between steps as sentences: <c>a.Transit(b, condition).Else().Transit(c)</c>.</summary>
public static class CleanCodeExtensions
{
    public static TransitInvoker Transit(this BaseState state, BaseState to, Predicate<WorkflowContext> when) => new TransitInvoker(state, when).Transit(to);

    public static TransitInvoker Always(this BaseState state) => new(state, static _ => true);

    /// <summary>Adds ways from a step that share a condition.</summary>
    public sealed class TransitInvoker(BaseState state, Predicate<WorkflowContext> condition)
    {
        public TransitInvoker Transit(BaseState to)
        {
            state.Add(to, condition);
            return this;
        }

        public TransitInvoker Else() => new(state, context => !condition(context));
    }
}
