namespace TarloEngine;

// Arrays, lists and maps: a count, then the elements.
public static partial class FieldForms
{
    private static void dumpElements(DataWriter writer, string typeText, int count, Action<int> dumpElement)
    {
        writer.sb.Append(typeText).Append('(').Append(count).Append(')');
        writer.writeEnter();
        writer.writeLeftBrace();
        for (int i = 0; i < count; i++)
        {
            writer.writeTabs();
            dumpElement(i);
            writer.writeEnter();
        }
        writer.writeRightBrace();
    }

    private sealed class ArrayForm<T>(FieldForm<T> element) : FieldForm<T[]>
    {
        public override string typeText => "Array<" + element.typeText + ">";

        public override void write(BytesWriteStream stream, T[] value, bool full)
        {
            stream.writeLen(value.Length);
            foreach (T item in value)
                element.write(stream, item, full);
        }

        public override T[] read(BytesReadStream stream, T[]? old, bool full)
        {
            int count = stream.readCount();
            T[] value = old?.Length == count ? old : new T[count];
            for (int i = 0; i < count; i++)
                value[i] = element.read(stream, value[i], full);
            return value;
        }

        public override T[] copy(T[] value, T[]? old)
        {
            T[] result = old?.Length == value.Length ? old : new T[value.Length];
            for (int i = 0; i < value.Length; i++)
                result[i] = element.copy(value[i], result[i]);
            return result;
        }

        public override bool same(T[] a, T[] b)
        {
            bool equal = a.Length == b.Length;
            for (int i = 0; equal && i < a.Length; i++)
                equal = element.same(a[i], b[i]);
            return equal;
        }

        public override void dump(DataWriter writer, T[] value) => dumpElements(writer, typeText, value.Length, i =>
        {
            writer.sb.Append(i).Append(':');
            element.dump(writer, value[i]);
        });

        public override T[] empty() => [];
    }

    private sealed class ListForm<TList, T>(FieldForm<T> element) : FieldForm<TList> where TList : ArrayList<T>, new()
    {
        public override string typeText => "List<" + element.typeText + ">";

        public override void write(BytesWriteStream stream, TList value, bool full)
        {
            stream.writeLen(value.size());
            for (int i = 0; i < value.size(); i++)
                element.write(stream, value.justGet(i), full);
        }

        public override TList read(BytesReadStream stream, TList? old, bool full)
        {
            int count = stream.readCount();
            TList value = refill(old, count);
            for (int i = 0; i < count; i++)
                value.add(element.read(stream, default, full));
            return value;
        }

        public override TList copy(TList value, TList? old)
        {
            TList result = refill(old, value.size());
            for (int i = 0; i < value.size(); i++)
                result.add(element.copy(value.justGet(i), default));
            return result;
        }

        private static TList refill(TList? old, int count)
        {
            TList list = old ?? new TList();
            list.clear();
            list.ensureCapacity(count);
            return list;
        }

        public override bool same(TList a, TList b)
        {
            bool equal = a.size() == b.size();
            for (int i = 0; equal && i < a.size(); i++)
                equal = element.same(a.justGet(i), b.justGet(i));
            return equal;
        }

        public override void dump(DataWriter writer, TList value) => dumpElements(writer, typeText, value.size(), i =>
        {
            writer.sb.Append(i).Append(':');
            element.dump(writer, value.justGet(i));
        });

        public override TList empty() => new();
    }

    private sealed class MapForm<TMap, K, V, Kind>(FieldForm<K> key, FieldForm<V> value) : FieldForm<TMap>
        where TMap : ValueTable<K, V, Kind>, new() where K : notnull where Kind : struct, IKeyKind<K>
    {
        public override string typeText => "Map<" + key.typeText + "," + value.typeText + ">";

        public override void write(BytesWriteStream stream, TMap map, bool full)
        {
            stream.writeLen(map.size());
            map.forEach((k, v) =>
            {
                key.write(stream, k, full);
                value.write(stream, v, full);
            });
        }

        public override TMap read(BytesReadStream stream, TMap? old, bool full)
        {
            int count = stream.readCount();
            TMap map = refill(old, count);
            for (int i = 0; i < count; i++)
                map.put(key.read(stream, default, full), value.read(stream, default, full));
            return map;
        }

        public override TMap copy(TMap from, TMap? old)
        {
            TMap map = refill(old, from.size());
            from.forEach((k, v) => map.put(k, value.copy(v, default)));
            return map;
        }

        private static TMap refill(TMap? old, int count)
        {
            TMap map = old ?? new TMap();
            map.clear();
            map.ensureCapacity(count);
            return map;
        }

        public override bool same(TMap a, TMap b)
        {
            bool equal = a.size() == b.size();
            foreach (ValueTable<K, V, Kind>.Entry entry in a.entrySet())
                equal = equal && b.tryGetValue(entry.key, out V? other) && value.same(entry.value, other);
            return equal;
        }

        public override void dump(DataWriter writer, TMap map)
        {
            var entries = map.entrySet().ToArray();
            dumpElements(writer, typeText, entries.Length, i =>
            {
                key.dump(writer, entries[i].key);
                writer.sb.Append(':');
                value.dump(writer, entries[i].value);
            });
        }

        public override TMap empty() => new();
    }
}
