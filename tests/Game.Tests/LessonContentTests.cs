using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;
using Vuro.ToolKit.Scenario.Utils;

namespace Game.Tests;

/// <summary>Reads every lesson beside its animal or item. What it finds wrong comes with file and line.</summary>
public sealed class LessonContentTests : EngineTest
{
    private readonly List<ItemOrCharacterBehaviour> everyone = [];

    public LessonContentTests()
    {
        Vuro.Modules.ToolKit.Scenario.ScenarioStages.Register();
        foreach (var sheet in Resources.LoadAll<CharacterSheet>("Characters"))
        {
            var character = CharacterBuilder.Build(sheet);
            everyone.AddRange([character, .. character.GetItems()]);
        }
    }

    private static ScenarioPlayer PlayerOf(ItemOrCharacterBehaviour one) => one.GetDrawScenario().GetComponent<ScenarioPlayer>()!;

    [Fact]
    public void Every_lesson_can_be_followed_to_its_end()
    {
        Assert.Equal(Enum.GetValues<ItemOrCharacterBehaviour.CharacterType>().Length - 1, everyone.Count);
        var mistakes = everyone.SelectMany(one => ScenarioCheck.Run(PlayerOf(one))).ToList();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>Each part that the drawing gives to a step is painted once.</summary>
    [Fact]
    public void No_part_is_forgotten()
    {
        foreach (var one in everyone)
        {
            var lesson = PlayerOf(one);
            var painted = lesson.SourceCode!.Lines.Count(l => l!.StartsWith("paint "));
            var steps = lesson.Transform.Children.Count(c => c.Object.Name.StartsWith("step "));
            Assert.True(painted == steps, $"{lesson.SourceCode.Name} paints {painted} of {steps} steps.");
        }
    }

    [Fact]
    public void Nobody_is_asked_for_what_it_cannot_do()
    {
        var animal = Resources.Load<AnimatorController>("Animation/controllers/character")!;
        foreach (var one in everyone)
            foreach (var words in PlayerOf(one).SourceCode!.Lines.Select(l => l!.Split(' ')).Where(w => w[0] == "trigger"))
            {
                var asked = words[2] == "{character}" ? animal : one.Animator.Controller!;
                Assert.True(asked.Triggers.Contains(words[1]), $"{one.RemoteSettingsIndex}: {string.Join(' ', words)}");
            }
    }

    [Fact]
    public void Only_parts_can_be_painted()
    {
        var lesson = PlayerOf(everyone[0]);
        lesson.SourceCode = ScenarioText.Read("paint «step 1»\n\t«face»\n\t«step 9»\nend", "lesson");
        Assert.Equal(["lesson:2: \"paint\" cannot work on face, which has no PaintableObject", "lesson:3: the object is not there"],
            ScenarioCheck.Run(lesson).Select(p => p.ToString()));
    }
}
