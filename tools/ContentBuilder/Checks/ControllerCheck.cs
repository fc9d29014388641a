using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>The ways of an animator lead from state to state and ask for flags, triggers and numbers, which it must have.</summary>
public sealed class ControllerCheck : ContentCheck
{
    public override bool Takes(SourceFile file) => file.Path.StartsWith("clips/controllers/") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var controller = (JContainer)file.ReadJson();
        var members = controller.Descendants().OfType<JProperty>().ToList();
        var states = members.Where(m => m.Name == "name").Select(m => (string?)m.Value).Append("any").ToHashSet();
        var parameters = members.Where(m => m.Name is "flags" or "triggers" or "ints" or "floats").SelectMany(m => m.Value).Select(p => ((string)p!).Split('=')[0].Trim()).ToHashSet();
        ContentException.Gather(members.Where(m => m.Value.Type == JTokenType.String), member =>
        {
            var text = (string)member.Value!;
            if (member.Name is "from" or "to" or "start")
                foreach (var state in text.Split(',', StringSplitOptions.TrimEntries))
                    // Once for all ways.
                    Demand(!states.Add(state), $"there is no state '{state}' here", member);
            else if (member.Name == "when")
                foreach (var condition in text.Split(" and ", StringSplitOptions.TrimEntries))
                    Demand(parameters.Contains(NameIn(condition)), $"there is no '{NameIn(condition)}' here; there are {string.Join(", ", parameters)}", member);
        });
    }

    /// <summary>"Run" for "not Run" and "Speed" for "Speed > 0.5".</summary>
    private static string NameIn(string condition) => (condition.StartsWith("not ") ? condition[4..] : condition).Split('=', '<', '>')[0].Trim();
}
