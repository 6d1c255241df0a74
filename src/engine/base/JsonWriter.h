#pragma once

#include "engine/base/Json.h"

/// Writes values of any described type as JSON.
class JsonWriter
{
public:
    JsonWriter(const JsonKeys& keys, JsonForm form) : m_Keys(keys), m_Form(form) {}

    /// Adds a value to the text.
    void Write(const Type& type, void* value);

    /// Gives away what has been written.
    std::string TakeText() { return std::move(m_Text); }

private:
    void WriteOptional(const Type& type, void* value);
    void WriteList(const Type& type, void* value);
    void WriteMap(const Type& type, void* value);
    void WriteKey(const Type& type, void* key);
    void WriteRecord(const Type& type, void* value);
    void Close(char end);

    const JsonKeys& m_Keys;
    const JsonForm m_Form;
    std::string m_Text;
};
