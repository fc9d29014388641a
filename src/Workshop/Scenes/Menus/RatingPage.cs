/*
 * Tries two rating systems side by side: RateAppEngine, which keeps counts of games, and
 * ReviewRequestController, which is asked directly. Most keys change or query one of them and
 * answer with the current counts or a refusal. Results that come later arrive through callbacks
 * and overwrite the lowest line. AskByWorkflow builds a separate engine with another logic.
 */
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

namespace Workshop;

/// <summary>Both ways to ask for a rating: the engine that counts games, and the question on the way home.</summary>
public static class RatingPage
{
    public static void Fill(MenuPage page)
    {
        // Held for the life of the page; Counts reads it afresh at each call, and the reset writes
        // to the same object.
        var counts = RateAppEngine.Settings.Preferences;
        // Assigned, not added, so a reopened page replaces the handler of the one before.
        RateAppEngine.Closed = () => page.Tell("All that followed is over. " + Counts());
        page.AddKey("Game finished", () => Count(RateAppEngine.IncrementGameFinished));
        page.AddKey("Game left", () => Count(RateAppEngine.IncrementGameNotFinished));
        page.AddKey("Ask if it is time", () => RateAppEngine.TryShow() ? null : "Not now. " + Counts());
        page.AddKey("Ask at once", () => RateAppEngine.ForceShow() ? null : "It is open already.");
        page.AddKey("… by a workflow", () => AskByWorkflow(page));
        // Two messages can follow: first the request's direct result, later the callback's.
        page.AddKey("On the way home", () => $"{ReviewRequestController.instance!.RequestReview(isRated => page.Tell($"Went on to the store: {isRated}"))}");
        page.AddKey("Straight to the store", static () => $"{ReviewRequestController.instance!.ForceReview()}");
        // Clears both systems, since each keeps its own counts and rated flag.
        page.AddKey("Forget all", () => Count(() =>
        {
            (counts.GameFinishedCount, counts.GameNotFinishedCount, counts.ShowedCount) = (0, 0, 0);
            (counts.IsFirstShowed, counts.IsRated) = (false, false);
            var home = ReviewRequestController.instance!;
            (home.ShowsCount, home.RequestCount, home.IsRated) = (0, 0, false);
        }));
        page.AddKey("Settings to the log", () => Count(RateAppEngine.PrintSettings));
        page.AddKey<RateAppButton>("Button: question");
        page.AddKey<ReviewButton>("Button: engine");
        page.AddKey<RateAppOpenButton>("Button: store");

        // The change has to run before the counts are read, or the line would lag one press
        // behind.
        string Count(Action change)
        {
            change();
            return Counts();
        }

        string Counts() => $"finished: {counts.GameFinishedCount}, left: {counts.GameNotFinishedCount}, asked: {counts.ShowedCount}, rated: {counts.IsRated}";
    }

    /// <summary>As a program has it that binds the workflow in place of the standard logic.</summary>
    private static string? AskByWorkflow(MenuPage page)
    {
        var services = ServiceContainer.Project!;
        // Only the logic is created here; menu, settings and tracker are the project's own.
        var engine = new RateAppEngineImpl(
            services.Resolve<IRateAppMenu>(), services.Create<WorkflowRateAppLogic>(), services.Resolve<IRateAppReadOnlySettings>(), services.Resolve<AnalyticsTracker>());
        return engine.Show(new RateAppConfig { ForceShow = true }, new RateAppEvents(_ => page.Tell("The workflow is over."))) ? null : "It is open already.";
    }
}
