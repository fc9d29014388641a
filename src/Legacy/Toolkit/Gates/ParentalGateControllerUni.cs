using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Sounds;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;

namespace Vuro.ToolKit.Legacy;

/// <summary>Asks for a small sum, with three answers to choose from. Whoever is wrong once has lost.</summary>
public sealed class ParentalGateControllerUni : BaseParentalGateController
{
    /// <summary>What the close button answers.</summary>
    public const string Close = "Close";

    private const int Answers = 3;

    /// <summary>Unless set, the first object "questionBanner" in this one.</summary>
    public SceneObject? question;

    /// <summary>Its children have the answers; unless set, the first object "buttons" in this one.</summary>
    public SceneObject? answers;

    /// <summary>The largest number in the sum. A remote value may change it.</summary>
    public int maxValue = 10;

    private string answer = "";

    public void SelectAnswer(string answer)
    {
        if (IsDestroying) return;
        Audio.PlayClick();
        if (answer == Close) CloseParentalGate();
        else DoAction(answer == this.answer);
    }

    protected override void Wake()
    {
        question ??= Transform.FindRecursive("questionBanner")?.Object;
        answers ??= Transform.FindRecursive("buttons")?.Object;
        maxValue = RemoteConfig.GetInteger(new KwilAnalyticsKey("pg", "MaxValue").SetStore(), maxValue);
        var sum = new ParentalGateSumProblem(Answers - 1, Math.Max(maxValue, Answers), Random.Shared);
        question?.GetComponentInChildren<Label>()?.Text = sum.Question;
        answer = $"{sum.CorrectAnswer}";
        foreach (var (button, number) in (answers?.Transform.Children ?? []).Zip(sum.Choices)) button.Object.GetComponentInChildren<Label>()?.Text = $"{number}";
    }
}
