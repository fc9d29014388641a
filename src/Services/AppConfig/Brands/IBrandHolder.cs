namespace Vuro.ToolKit.AppConfiguration.Interfaces;

/// <summary>Tells the brand of the build.</summary>
public interface IBrandHolder
{
    QuentaAppBrand Brand { get; }
}
