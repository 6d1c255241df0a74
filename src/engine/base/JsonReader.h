#pragma once

#include "engine/base/Json.h"

#include <set>

/// Fills a value with what a parser comes upon in a JSON text, piece by piece.
class JsonReader
{
public:
    JsonReader(const Type& type, void* value, const JsonKeys& keys, JsonForm form);

    /// Begins an object that fills a record or map.
    void BeginObject();

    /// Begins a list.
    void BeginList();

    /// Ends the object or list that was begun last.
    void End();

    /// Names the member or entry that the next value belongs to.
    void Key(std::string_view key);

    /// Takes a text.
    void Text(std::string_view text);

    /// Takes a number as it is written.
    void Number(std::string_view digits);

    /// Takes a true or false.
    void Bool(bool value);

    /// Takes the absence of a value.
    void Null();

    /// Reports what is wrong with the text: in a warning, once however many records have it, or as an error when the
    /// text is our own.
    void Report(const std::string& problem);

    /// Whether the text holds a value of the type at all.
    bool IsFilled() const { return m_IsFilled; }

private:
    /// Where a value goes; one without a type is skipped.
    struct Place
    {
        const Type* Holds = nullptr;
        void* Value = nullptr;
    };

    /// An object or list that has begun.
    struct Level
    {
        Place At;
        const std::vector<std::string>* Keys = nullptr; // of a record
        std::size_t Expected = 0;                       // the field behind the one that was named last
    };

    Place Next();
    const Type* OpenList() const;
    template <class Fill> void Put(Fill fill);
    void Begin(std::initializer_list<Type::Kind> kinds);
    void ReportWrongForm();

    const JsonKeys& m_Keys;
    const JsonForm m_Form;
    std::vector<Level> m_Levels;
    Place m_Next;
    bool m_IsFilled = true;
    std::set<std::string> m_Reported;
};
