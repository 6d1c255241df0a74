#pragma once

#include "engine/base/Type.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <string>
#include <vector>

// How the run-time descriptions of types are made, and those of plain values.

/// Specialised for types that data writes as one text: `static bool Read(std::string_view, T&)` and
/// `static std::string Write(const T&)`, which those have no need of that data only names, as assets.
template <class T> struct TextForm;

/// A class that reads its own texts: `static std::optional<T> Parse(std::string_view)`, and `ToText` for the way back.
template <class T>
concept ParsedClass = requires(T& value)
{
    value = *T::Parse(std::string_view());
    std::string(value.ToText());
};

template <ParsedClass T> struct TextForm<T>
{
    static bool Read(std::string_view text, T& value)
    {
        const auto read = T::Parse(text);
        if (read)
            value = *read;
        return read.has_value();
    }

    static std::string Write(const T& value) { return value.ToText(); }
};

template <class T>
concept HasTextForm = requires(T& value)
{
    TextForm<T>::Read(std::string_view(), value);
};

/// Makes the description of a type; what no specialisation knows, data can't hold.
template <class T> struct TypeMaker
{
    static Type Make() { return {Type::Kind::Opaque, TypeName<T>()}; }
};

template <class T> const Type& TypeOf()
{
    static const Type type = TypeMaker<T>::Make();
    return type;
}

/// Shares a value. Unlike std::make_shared it makes no class for each type, which takes long to compile.
std::shared_ptr<void> Share(void* value, void (*destroy)(void*));

template <class T> std::shared_ptr<void> MakeValue()
{
    return Share(new T(), [](void* value) { delete static_cast<T*>(value); });
}

/// The start of every description that data can hold.
template <class T> Type MakeType(Type::Kind kind)
{
    Type type{kind, TypeName<T>()};
    type.Make = &MakeValue<T>;
    type.Assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    if constexpr (HasTextForm<T>)
    {
        type.FromText = [](std::string_view text, void* value) {
            return TextForm<T>::Read(text, *static_cast<T*>(value));
        };
        if constexpr (requires(const T& value) { TextForm<T>::Write(value); })
            type.ToText = [](const void* value) { return TextForm<T>::Write(*static_cast<const T*>(value)); };
    }
    return type;
}

template <class T>
concept Number = std::is_arithmetic_v<T>;

template <Number T> struct TypeMaker<T>
{
    static Type Make()
    {
        auto type = MakeType<T>(std::is_same_v<T, bool>       ? Type::Kind::Bool
                                : std::is_floating_point_v<T> ? Type::Kind::Decimal
                                                              : Type::Kind::Integer);
        type.Size = sizeof(T);
        type.IsSigned = std::is_signed_v<T>;
        return type;
    }
};

template <Enumeration T> struct TypeMaker<T>
{
    static Type Make()
    {
        auto type = MakeType<T>(Type::Kind::Enumeration);
        type.Size = sizeof(T);
        type.IsSigned = std::is_signed_v<std::underlying_type_t<T>>;
        type.Entries = ENUM_ENTRIES<T>;
        return type;
    }
};

template <> struct TypeMaker<std::string>
{
    static Type Make()
    {
        auto type = MakeType<std::string>(Type::Kind::Text);
        type.Name = "std::string"; // the compiler's own name for it is long
        return type;
    }
};

template <class T>
concept OnlyText = HasTextForm<T> && !DescribedClass<T>;

template <OnlyText T> struct TypeMaker<T>
{
    static Type Make() { return MakeType<T>(Type::Kind::Scalar); }
};

/// Vectors are records of their components.
template <glm::length_t size> struct TypeMaker<glm::vec<size, float>>
{
    template <int i> static void* Component(void* vector) { return &(*static_cast<glm::vec<size, float>*>(vector))[i]; }

    static Type Make()
    {
        static constexpr std::array<Field, 4> FIELDS{{{"x", &TypeOf<float>, &Component<0>},
                                                      {"y", &TypeOf<float>, &Component<1>},
                                                      {"z", &TypeOf<float>, &Component<2>},
                                                      {"w", &TypeOf<float>, &Component<3>}}};
        auto type = MakeType<glm::vec<size, float>>(Type::Kind::Record);
        type.Fields = std::span(FIELDS).first(size);
        return type;
    }
};
