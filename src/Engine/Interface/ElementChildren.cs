/*
 * Presents a scene object's children as elements, read anew on each access. Counting, indexing and
 * enumerating go through At, which gives null for a destroyed child or one without an element, so
 * an index here can differ from the object's own.
 */
using System.Collections;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Interface;

/// <summary>The child elements of an object, without destroyed ones.</summary>
internal sealed class ElementChildren(SceneObject place) : IReadOnlyList<Element>
{
    public int Count
    {
        get
        {
            var count = 0;
            for (var i = 0; i < place.Children.Count; i++)
                if (At(i) != null) count++;
            return count;
        }
    }

    public Element this[int index]
    {
        get
        {
            // The index only drops at living elements: with element, destroyed, element, index 1
            // returns the third.
            for (var i = 0; i < place.Children.Count; i++)
                if (At(i) is { } child && index-- == 0) return child;
            throw new ArgumentOutOfRangeException(nameof(index));
        }
    }

    public IEnumerator<Element> GetEnumerator()
    {
        for (var i = 0; i < place.Children.Count; i++)
            if (At(i) is { } child) yield return child;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private Element? At(int index) => place.Children[index] is { Alive: true } child ? Element.Of(child) : null;
}
