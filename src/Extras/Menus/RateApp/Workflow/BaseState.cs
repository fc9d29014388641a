namespace Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

/// <summary>One step on the way from an answer, and the steps that may follow.</summary>
/// <param name="enter">Does the step and calls back when the next one may come.</param>
public sealed class BaseState(Action<WorkflowContext, Action> enter)
{
    private readonly List<(BaseState To, Predicate<WorkflowContext> Condition)> transitions = [];

    public void Add(BaseState to, Predicate<WorkflowContext> condition) => transitions.Add((to, condition));

    /// <summary>Afterwards the first step follows whose condition holds.</summary>
    public void Enter(WorkflowContext context) => enter(context, () => transitions.Find(t => t.Condition(context)).To?.Enter(context));
}
