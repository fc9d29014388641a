namespace Vuro.ToolKit.AppsIdentifiers.Data;

/// <summary>The brand of one of the maker's apps. No list says any but the first.</summary>
public static class AppIdentifierInfoExtensions
{
    extension(AppIdentifierInfo _)
    {
        public QuentaAppBrand Brand => QuentaAppBrand.VURO;

        /// <summary>None has settings of another brand.</summary>
        public QuentaAppBrand? ConfigBrand => null;
    }
}
