using Game;
using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

namespace Vuro.Modules.ToolKit.Scenario;

public static partial class ScenarioStages
{
    /// <summary>Has the targets do something, and waits until they rest again, unless told "async".</summary>
    [Stage("trigger", Usage = "NAME async ◆")]
    public sealed class Stage_AnimTrigger : Stage
    {
        /// <summary>One target.</summary>
        public sealed class AnimTrigger(Animator anim)
        {
            /// <summary>A trigger shows in the animator's state only after some frames.</summary>
            private const int FramesUntilItActs = 6;

            private int frames;

            public bool HasEnded() => frames++ >= FramesUntilItActs && !anim.IsInTransition && anim.CurrentState.IsTag("Default");
        }

        private readonly List<AnimTrigger> anims = [];

        public static Stage Create(Stage? parent, ScenarioEntry? source) => new Stage_AnimTrigger().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            IsFinished = PreviousNextPaintController.IsPassingOver;
            if (IsFinished) return;
            var triggerName = ArgAt(args, 0);
            foreach (var target in GatherObjects<SceneObject>())
            {
                if (target.GetComponent<Animator>() is not { } animator) continue;
                animator.Enabled = true;
                animator.SetTrigger(Animator.StringToHash(triggerName));
                anims.Add(new AnimTrigger(animator));
            }
            IsFinished = ArgsContain(args, "async", 1);
        }

        public override void Update()
        {
            if (IsFinished) return;
            var haveEnded = true;
            foreach (var anim in anims) haveEnded &= anim.HasEnded();
            IsFinished = haveEnded;
        }
    }
}
