#pragma once

#include "core/util/CircularBuffer.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/device/DataFile.h"
#include "engine/render/Picture.h"

#include <map>

/// What the game keeps on the device between its runs, each value under a key. What can't be read counts as missing,
/// and the log tells it. The device knows a value by its key behind the platform's prefix; a key that already contains
/// the prefix is refused with an error in the log, as if nothing could be kept there.
class PlayerPrefsUtil
{
public:
    /// The prefix of the running platform.
    static std::string PlatformPrefix();

    /// The value under a key, or the default when there is none.
    static int32_t GetInt(const std::string& key, int32_t defaultValue = 0);
    static float GetFloat(const std::string& key, float defaultValue = 0);
    static std::string GetString(const std::string& key, const std::string& defaultValue = {});
    static bool GetBool(const std::string& key, bool defaultValue = false);

    /// Puts a value under a key; it reaches the device with the next save.
    static void SetInt(const std::string& key, int32_t value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static void SetBool(const std::string& key, bool value);

    /// Whether there is a value under the key.
    static bool HasKey(const std::string& key);

    /// Removes the value under the key.
    static void DeleteKey(const std::string& key);

    /// Removes all values, also those of other platforms.
    static void DeleteAll();

    /// Writes all values to the device.
    static void Save();

    /// Puts bytes under a key and saves; no bytes leave what is there.
    static void SetBytes(const std::string& key, std::span<const uint8_t> bytes);

    /// The bytes under a key, or none.
    static std::optional<std::vector<uint8_t>> GetBytes(const std::string& key);

    /// Puts a date under a key and saves.
    static void SetDateTime(const std::string& key, DateTime value);

    /// The date under a key, or the default when there is none; raises ParseError when the bytes there are too few.
    static DateTime GetDateTime(const std::string& key, DateTime defaultValue = {});

    /// Puts a picture under a key and saves.
    static void SetTexture(const std::string& key, const Picture& value);

    /// The picture under a key, or none.
    static std::optional<Picture> GetTexture(const std::string& key);

    /// Puts a list under a key and saves; an empty one leaves what is there.
    template <class T> static void SetList(const std::string& key, const std::vector<T>& list)
    {
        if (!list.empty())
            ObjectToByteArray(key, list);
    }

    /// The list under a key; an empty one when there is none.
    template <class T> static std::vector<T> GetList(const std::string& key)
    {
        return ReadCollection<std::vector<T>>(
            key, Format("(this message is harmless) Error in deserializing list type {0}.", TypeOf<T>().Name));
    }

    /// Puts a map under a key and saves; an empty one leaves what is there.
    template <class T, class U> static void SetDictionary(const std::string& key, const std::map<T, U>& dictionary)
    {
        if (!dictionary.empty())
            ObjectToByteArray(key, dictionary);
    }

    /// The map under a key; an empty one when there is none.
    template <class T, class U> static std::map<T, U> GetDictionary(const std::string& key)
    {
        return ReadCollection<std::map<T, U>>(
            key, Format("(this message is harmless) Error in deserializing dictionary type {0}, {1}.", TypeOf<T>().Name,
                        TypeOf<U>().Name));
    }

    /// Puts a circular buffer under a key and saves.
    template <class T> static void SetCircularBuffer(const std::string& key, const CircularBuffer<T>& buffer)
    {
        Log::Warning("Setting buffer with key: " + key);
        StoredBuffer<T> stored{buffer.Capacity()};
        std::ranges::copy(buffer, std::back_inserter(stored.Items));
        ObjectToByteArray(key, stored);
    }

    /// The circular buffer under a key; an empty one of the default size when there is none.
    template <class T> static CircularBuffer<T> GetCircularBuffer(const std::string& key, int defaultSize = 100)
    {
        const auto stored = ReadCollection<StoredBuffer<T>>(
            key, Format("Error in deserializing circular buffer type {0}", TypeOf<T>().Name));
        CircularBuffer<T> buffer(stored.Capacity > 0 ? stored.Capacity : defaultSize);
        for (const auto& item : stored.Items)
            buffer.Add(item);
        return buffer;
    }

    /// Puts a value of any described type under a key and saves.
    template <class T> static void ObjectToByteArray(const std::string& key, const T& object)
    {
        const auto json = Storable(WriteWebJson(object, JsonKeys::NAMES)); // tells a missing text from an empty one
        SetBytes(key, {reinterpret_cast<const uint8_t*>(json.data()), json.size()});
    }

    /// The value that ObjectToByteArray put under a key, or a new one when there is none; raises ParseError when it is
    /// of another type.
    template <class T> static T ByteArrayToObject(const std::string& key)
    {
        T object{};
        if (const auto bytes = GetBytes(key))
            ReadJson(std::string(bytes->begin(), bytes->end()), TypeOf<T>(), &object, JsonKeys::NAMES, JsonForm::Exact);
        return object;
    }

    /// Puts a record under a key as JSON; it reaches the device with the next save.
    template <class T> static void SetSerializableObject(const std::string& key, const T& record)
    {
        SetString(key, WriteJson(record));
    }

    /// The record under a key, or none.
    template <class T> static std::optional<T> TryGetSerializableObject(const std::string& key)
    {
        return ReadRecord<T>(key, "GetSerializableObject");
    }

    /// The record under a key, or a new one, which also takes the place of a text that can't be read.
    template <class T> static T GetSerializableObject(const std::string& key)
    {
        return ReadOrReplaceRecord<T>(key, "GetSerializableObject", SetSerializableObject<T>);
    }

    /// The same in the JSON of web services, which tells a missing text from an empty one.
    template <class T> static void SetSerializableObjectFullJson(const std::string& key, const T& record)
    {
        SetString(key, WriteWebJson(record, JsonKeys::NAMES));
    }

    template <class T> static T GetSerializableObjectFullJson(const std::string& key)
    {
        return ReadOrReplaceRecord<T>(key, "GetSerializableObjectFullJson", SetSerializableObjectFullJson<T>);
    }

private:
    /// What is kept of a circular buffer.
    template <class T> struct StoredBuffer
    {
        int32_t Capacity = 0;
        std::vector<T> Items;
        DESCRIBE(StoredBuffer, Capacity, Items)
    };

    template <class T> static T ReadCollection(const std::string& key, const std::string& problem)
    {
        try
        {
            return ByteArrayToObject<T>(key);
        }
        catch (const ParseError& error)
        {
            Log::Info(problem + "\n" + error.what());
            return {};
        }
    }

    template <class T> static std::optional<T> ReadRecord(const std::string& key, std::string_view operation)
    {
        const auto text = GetString(key);
        if (text.empty())
            return {};
        try
        {
            return ReadJson<T>(text);
        }
        catch (const ParseError& error)
        {
            Log::Info(Format("[{0}] error in deserializing json serializable object type {1} at key {2}.\n{3}",
                             operation, TypeOf<T>().Name, key, error.what()));
            return {};
        }
    }

    template <class T>
    static T ReadOrReplaceRecord(const std::string& key, std::string_view operation,
                                 void (*store)(const std::string&, const T&))
    {
        if (const auto record = ReadRecord<T>(key, operation))
            return *record;
        const T fresh{};
        if (!GetString(key).empty())
            store(key, fresh);
        return fresh;
    }
};
