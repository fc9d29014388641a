using Vuro.ToolKit.AnimatorsTools;
using Vuro.ToolKit.AnimatorsTools.Editor;
using Vuro.ToolKit.AnimatorsTools.Follower;
using Vuro.ToolKit.Scenario.Commands;
using Vuro.ToolKit.SvgComponentsAndCompressor;

namespace Vuro.ToolKit.Scenario;

/// <summary>What scripts can add to objects beyond the components that every game has.</summary>
public static class ScriptedExtras
{
    /// <summary>To be called before the first script runs.</summary>
    public static void Allow()
    {
        ScriptComponents.Allow<AnimClipsPlayManager>();
        ScriptComponents.Allow<ControllerReseter>();
        ScriptComponents.Allow<VrAnimEventDecorator>();
        ScriptComponents.Allow<FollowerConstraint>();
        ScriptComponents.Allow<Follower>();
        ScriptComponents.Allow<MultipleFollower>();
        ScriptComponents.Allow<BytesLinkContainer>();
        ScriptComponents.Allow<InstanceMeshMirror>();
    }
}
