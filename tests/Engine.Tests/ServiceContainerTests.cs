namespace Vuro.Engine.Tests;

public class ServiceContainerTests : EngineTest
{
    private static readonly List<string> Order = [];

    public ServiceContainerTests() => Order.Clear();

    public interface IGreeter { string Name { get; } }
    public sealed class Plain : IGreeter { public string Name => "plain"; }
    public sealed class Other : IGreeter { public string Name => "other"; }
    public sealed record Tag(string Text);

    public sealed class First(IEnumerable<IGreeter> all, Tag tag) : IInitializable
    {
        public IEnumerable<IGreeter> All => all;
        public Tag Tag => tag;
        public void Initialize() => Order.Add("first init");
    }

    public sealed class Second : IInitializable
    {
        public Second([Id("b")] IGreeter named) => Order.Add($"second made with {named.Name}");
        public void Initialize() => Order.Add("second init");
    }

    public sealed class Eager { public Eager() => Order.Add("eager"); }

    public class Widget : Behaviour
    {
        [Inject] private readonly First? first = null;
        [Inject(Optional = true)] private readonly Widget? absent = null;
        public string Seen = "";
        private void Construct(Tag tag, [Id("b")] IGreeter named) => Seen = $"{tag.Text} {named.Name} {first != null} {absent == null}";
    }

    public sealed class Choosy(Tag tag, string word, IReadOnlyList<IGreeter> all, [Id("nobody")] IGreeter? absent = null, int count = 3)
    {
        public Choosy(Eager eager) : this(new Tag(eager.ToString()!), "short", []) { }

        public string Seen => $"{tag.Text} {word} {all.Count} {absent == null} {count}";
    }

    private static ServiceContainer Make()
    {
        var container = new ServiceContainer();
        container.Bind<IGreeter>().To<Plain>();
        container.Bind<First>();
        container.Bind<Second>();
        container.Bind<Eager>().AtStart();
        container.Bind<IGreeter>().To<Other>();
        container.Bind<IGreeter>().To<Other>().WithId("b");
        container.BindPerConsumer(type => new Tag(type.Name));
        container.Start();
        return container;
    }

    [Fact]
    public void Services_are_made_then_initialised_in_binding_order()
    {
        using var container = Make();
        Assert.Equal(["second made with other", "eager", "first init", "second init"], Order);
        var first = container.Resolve<First>();
        Assert.Equal(["plain", "other"], first.All.Select(g => g.Name));
        Assert.Equal("First", first.Tag.Text);
        Assert.Same(first, container.Resolve<First>());
    }

    [Fact]
    public void Components_get_their_services_before_they_wake()
    {
        using var container = Make();
        Components.Inject = container.Inject;
        var widget = new SceneObject("w").AddComponent<Widget>();
        Assert.Equal("Widget other True True", widget.Seen);
        Assert.Equal(widget.Seen, widget.Object.Copy().GetComponent<Widget>()!.Seen);
    }

    [Fact]
    public void Classes_that_are_not_bound_are_made_by_the_longest_constructor_that_can_be_called()
    {
        using var container = Make();
        Assert.Equal("Choosy long 2 True 3", container.Create<Choosy>("long").Seen);
        Assert.EndsWith("Eager short 0 True 3", container.Create<Choosy>().Seen);
        Assert.Contains("'Text'", Assert.ThrowsAny<Exception>(() => container.Create<Tag>()).Message);
    }

    [Fact]
    public void A_child_container_adds_to_its_parent()
    {
        using var container = Make();
        using var child = new ServiceContainer(container);
        child.Bind<Widget>().ToNewObject<Widget>("home");
        child.Start();
        Assert.Equal("home", child.Resolve<Widget>().Object.Name);
        Assert.Same(container.Resolve<First>(), child.Resolve<First>());
        Assert.False(container.IsBound<Widget>());
    }
}
