namespace Vuro.ToolKit.Painting.Recording.PaintingSoundRecorderInternal;

/// <param name="Frame">A loop that goes on is noted in every frame.</param>
internal sealed record SoundRecord(float Timestamp, int Frame, AudioClip Clip, float WaitTime, float Decay, float Inertia, float Volume, float Pitch);
