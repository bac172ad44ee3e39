// What the engine's template files use of a newer framework than a generator runs on.
namespace System
{
    readonly struct Index(int value, bool fromEnd = false)
    {
        public int GetOffset(int length) => fromEnd ? length - value : value;
        public static implicit operator Index(int value) => new(value);
    }

    readonly struct Range(Index start, Index end)
    {
        public Index Start => start;
        public Index End => end;
    }
}

namespace System.Runtime.CompilerServices
{
    static class IsExternalInit;
}

namespace Bannerhall.Engine
{
    static class NewerFramework
    {
        extension(char)
        {
            public static bool IsAsciiDigit(char c) => c is >= '0' and <= '9';
        }

        public static bool StartsWith(this string text, char c) => text.Length > 0 && text[0] == c;
        public static bool Contains(this string text, char c) => text.IndexOf(c) >= 0;
        public static string[] EnumerateLines(this ReadOnlySpan<char> text) => text.ToString().Replace("\r\n", "\n").Split('\n');

        public static bool TryAdd<TKey, T>(this Dictionary<TKey, T> map, TKey key, T value)
        {
            if (map.ContainsKey(key)) return false;
            map.Add(key, value);
            return true;
        }

        public static bool TryPeek<T>(this Stack<T> stack, out T top)
        {
            top = stack.Count > 0 ? stack.Peek() : default!;
            return stack.Count > 0;
        }

        public static T? MinBy<T>(this IEnumerable<T> all, Func<T, int> by)
        {
            var (best, least) = (default(T), int.MaxValue);
            foreach (var one in all)
                if (by(one) is var value && value < least) (best, least) = (one, value);
            return best;
        }
    }
}
