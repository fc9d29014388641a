namespace Vuro.Engine;

/// <summary>A service with work to do once the whole container is complete.</summary>
public interface IInitializable
{
    void Initialize();
}
