namespace Vuro.ToolKit.CrossPromotion.Utils;

public static class StringUtilsExtensions
{
    extension(StringUtils)
    {
        /// <summary>Where a word has ended for the first time; -1 when it does not occur.</summary>
        public static int LastLetterInWordIndex(string? sentence, string? word) =>
            !string.IsNullOrEmpty(sentence) && !string.IsNullOrEmpty(word) && sentence.IndexOf(word, StringComparison.Ordinal) is var start and >= 0 ? start + word.Length : -1;
    }
}
