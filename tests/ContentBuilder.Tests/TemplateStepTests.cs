/*
 * Checks how TemplateStep makes painting templates from the groups of a drawing that have a
 * data-step, and how it refuses groups that cannot be painted. Build hands the step a drawing held
 * in memory. The first test loads the resulting JSON into a PaintableTemplate, as a player of it
 * would need, and measures that; the second compares the beginnings of the messages.
 */
using Vuro.Engine.Tests;
using Vuro.ToolKit.Painting;

namespace Vuro.ContentBuilder.Tests;

public sealed class TemplateStepTests : DrawingTest
{
    private const string Pen = "fill='none' stroke='#000' stroke-width='8'";

    /// <summary>
    /// The path given here decides the names in the result: art/toy/toy-ball.svg with a group
    /// "ball" becomes Resources/Art/toy/toy-ball/ball.json. Spreading into a list runs through the
    /// whole result, so a mistake is thrown inside this call.
    /// </summary>
    private static List<BuiltFile> Build(string svg) =>
        [.. new TemplateStep().Build(new SourceFile("art/toy/toy-ball.svg",
            Encoding.UTF8.GetBytes($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 200 200'>{svg}</svg>")))];

    /// <summary>Drawing programs lay all into layers with names of their own, and artists group what belongs together.</summary>
    [Theory]
    [InlineData("", "", "", "")]
    [InlineData("<g id='layer1' transform='translate(30 -5)'><g id='g7' transform='translate(-30 5)'>", "</g></g>", "<g id='g8' data-name='lines'>", "</g>")]
    [InlineData("<g id='box' data-pivot='9,9'>", "</g>", "<g>", "</g>")]
    public void Parts_of_a_lesson_step_become_templates_around_their_pivot(string layer, string layerEnd, string group, string groupEnd)
    {
        // The same result is expected for all three wrappings. The two translations of the second
        // cancel out, and the pivot of "box" in the third must not replace that of the ball.
        var built = Build($"""
            {layer}<g id="ball" data-pivot="50,75" data-step="1" transform="scale(2)">
              <path id="ball-paper" d="M20 20H80V80H20Z"/>{group}<path id="ball-outline" {Pen} d="M20 20H80V80H20Z"/><path id="stripe-outline" {Pen} d="M50 20V80"/>{groupEnd}
            </g>{layerEnd}
            <g id="face" data-on="ball"><circle cx="50" cy="50" r="20"/></g>
            """);
        // The face has no data-step and so gives no file.
        var file = Assert.Single(built);
        Assert.Equal("Resources/Art/toy/toy-ball/ball.json", file.Path);

        var template = new PaintableTemplate();
        JsonRecords.ReadInto(template, Encoding.UTF8.GetString(file.Bytes));
        Assert.True(template.TryLoad());
        Assert.Equal("toy-ball/ball", template.SavePath);
        // The group is scaled by 2, so the pen of 8 is 16 thick and its radius 8.
        Assert.Equal(8, template.ContourRadius, 0.01);
        // The scale applies to the pivot too: 50,75 becomes 100,150. The paper then reaches from
        // 40 to 160 with its middle at 100,100, which is 50 above the pivot, with y pointing up.
        Assert.Equal(new Vector2(0, 50), template.FinalRect.Center, (a, b) => Vector2.Distance(a, b) < 0.1f);
        // Filling areas to the left and to the right of the stripe.
        Assert.Equal([true, false, true], new[] { 0.3f, 0.5f, 0.7f }.Select(x => template.ReadSdf(new Vector2(x, 0.5f), clamp: true).R > 0.5f));
    }

    /// <summary>
    /// Each message names the group, even where a shape or the layer around it is the cause, as
    /// with the hidden layer1. Thickness is judged after scaling: 12 times 0.2 is 2.4, and 12 / 2.4
    /// gives the advice to enlarge by 5.
    /// </summary>
    [Theory]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/></g>", "a: a part to be painted needs a line to follow, with an id such as \"a-outline\".")]
    [InlineData("<g id='a' data-pivot='0,0' data-step='one'><path id='a-paper' d='M20 20H80V80H20Z'/></g>", "a: data-step=\"one\" is no step: write 1 for the first")]
    [InlineData("<g id='a' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/></g>", "a: a part to be painted needs its data-pivot")]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/><path id='a-outline' stroke='#000' stroke-width='8' d='M20 20H80'/><path id='b-outline' stroke='#000' stroke-width='4' d='M20 20H80'/></g>", "a: all its outlines have to be equally thick")]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/><path id='a-outline' d='M20 20H80'/><path id='b-paper' d='M20 20H80V80H20Z'/></g>", "a: all its paper has to lie below its lines")]
    [InlineData("<g id='a' data-pivot='0,0' data-step='1' transform='scale(0.2)'><path id='a-paper' d='M20 20H80V80H20Z'/><path id='a-outline' stroke='#000' stroke-width='12' d='M20 20H80'/></g>", "a: its lines are 2.4 units thick, not 12: bring the whole drawing and its page to 5 times their size.")]
    [InlineData("<g id='layer1' display='none'><g id='a' data-pivot='0,0' data-step='1'><path id='a-paper' d='M20 20H80V80H20Z'/></g></g>", "a: a part to be painted must be visible")]
    public void A_part_that_cannot_be_painted_is_named(string svg, string message) =>
        Assert.StartsWith(message, Assert.Throws<ContentException>(() => Build(svg)).Message);
}
