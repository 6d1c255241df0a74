#pragma once

#include "engine/base/JsonKeys.h"
#include "engine/base/TypeOf.h"

/// Whose JSON it is.
enum class JsonForm
{
    Own,   ///< our own: enumerations are numbers, an absent text is empty, and what doesn't fit raises ParseError
    Exact, ///< the same, and so does a member that the record doesn't have
    Web    ///< a web service's: enumerations are names, what is absent is null, and what doesn't fit costs a warning
};

/// Fills a value of any described type from a JSON text; false when a text of the web holds no such value at all.
bool ReadJson(std::string_view text, const Type& type, void* value, const JsonKeys& keys, JsonForm form);

/// The JSON text of a value of any described type.
std::string WriteJson(const Type& type, const void* value, const JsonKeys& keys, JsonForm form);

/// Reads a stored record or a message of our own; raises ParseError when the text holds something else.
template <class T> T ReadJson(std::string_view text, const JsonKeys& keys = JsonKeys::NAMES)
{
    T value{};
    ReadJson(text, TypeOf<T>(), &value, keys, JsonForm::Own);
    return value;
}

/// The text of a record that is stored, or sent as a message of our own.
template <class T> std::string WriteJson(const T& value, const JsonKeys& keys = JsonKeys::NAMES)
{
    return WriteJson(TypeOf<T>(), &value, keys, JsonForm::Own);
}

/// Reads what a web service sent: members that it doesn't know or that don't fit cost a warning and keep their zero
/// value. None when the text holds no value of this type.
template <class T> std::optional<T> ReadWebJson(std::string_view text, const JsonKeys& keys)
{
    std::optional<T> value(std::in_place);
    if (!ReadJson(text, TypeOf<T>(), &*value, keys, JsonForm::Web))
        value.reset();
    return value;
}

/// The text of a record for a web service.
template <class T> std::string WriteWebJson(const T& value, const JsonKeys& keys)
{
    return WriteJson(TypeOf<T>(), &value, keys, JsonForm::Web);
}
