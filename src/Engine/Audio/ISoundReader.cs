namespace Vuro.Engine;

/// <summary>Gives the samples of a file in order.</summary>
internal interface ISoundReader : IDisposable
{
    /// <summary>Fills whole frames, one sample for each channel; tells how many, 0 at the end.</summary>
    int Read(Span<float> samples);

    void Rewind();
}
