namespace Vuro.ToolKit.Painting.Recording.PaintingStrokeRecorderInternal;

internal sealed record StrokeRecord<T>(float Timestamp, int Frame, Ray Ray, T Data);
