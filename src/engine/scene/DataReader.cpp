#include "engine/scene/DataReader.h"

#include "engine/base/ParseNumber.h"

#include <cctype>
#include <cmath>

void DataReader::Read(const DataNode& node, const Type& type, void* value) const
{
    switch (type.Is)
    {
    case Type::Kind::Bool:
    case Type::Kind::Text:
    case Type::Kind::Enumeration:
    case Type::Kind::Scalar:
        return ReadText(node, type, value);
    case Type::Kind::Integer:
    case Type::Kind::Decimal:
        return ReadNumber(node, type, value);
    case Type::Kind::Optional:
        type.Clear(value);
        return node.IsNone() ? void() : Read(node, type.Element(), type.Append(value, nullptr));
    case Type::Kind::List:
        return ReadList(node, type, value);
    case Type::Kind::Map:
        return ReadMap(node, type, value);
    case Type::Kind::Record:
        return ReadRecord(node, type, value);
    case Type::Kind::Reference:
    case Type::Kind::Event:
        return ReadSceneValue(node, type, value);
    case Type::Kind::Opaque:
        node.Fail("Data can't hold a " + std::string(type.Name));
    }
}

void DataReader::ReadText(const DataNode& node, const Type& type, void* value) const
{
    node.Expect(DataNode::Kind::Text);
    const auto& text = node.Text;
    if (type.Is == Type::Kind::Text)
        *static_cast<std::string*>(value) = text;
    else if (type.Is == Type::Kind::Scalar)
    {
        if (!type.FromText(text, value))
            node.Fail("There is no " + std::string(type.Name) + " '" + text + "'");
    }
    else if (type.Is == Type::Kind::Enumeration)
    {
        const auto member = FindEnumValue(type.Entries, text, false);
        if (!member)
            node.Fail("'" + text + "' is no " + std::string(type.Name));
        WriteInteger(type, value, *member);
    }
    else if (text == "true" || text == "false")
        *static_cast<bool*>(value) = text == "true";
    else
        node.Fail("'" + text + "' is neither true nor false");
}

void DataReader::ReadNumber(const DataNode& node, const Type& type, void* value) const
{
    node.Expect(DataNode::Kind::Text);
    const auto& text = node.Text;
    const auto read = [&]<class Number>(Number) {
        const auto number = ParseNumber<Number>(text);
        if (!number || !std::isfinite(*number))
            node.Fail("'" + text + "' is no " + (type.Is == Type::Kind::Integer ? "whole number" : "number"));
        return *number;
    };
    if (type.Is == Type::Kind::Integer)
    {
        if (!WriteInteger(type, value, read(int64_t{})))
            node.Fail(text + " is too large or small for a " + std::string(type.Name));
    }
    else if (type.Size == sizeof(float))
        *static_cast<float*>(value) = read(float{});
    else
        *static_cast<double*>(value) = read(double{});
}

void DataReader::ReadList(const DataNode& node, const Type& type, void* value) const
{
    node.Expect(DataNode::Kind::List);
    type.Clear(value);
    for (const auto& item : node.Items)
        Read(item, type.Element(), type.Append(value, nullptr));
}

void DataReader::ReadMap(const DataNode& node, const Type& type, void* value) const
{
    node.Expect(DataNode::Kind::Map);
    type.Clear(value);
    for (std::size_t i = 0; i < node.Items.size(); ++i)
    {
        auto keyNode = node.Items[i];
        keyNode.Is = DataNode::Kind::Text;
        keyNode.Text = node.Keys[i];
        const auto key = type.Key().Make();
        Read(keyNode, type.Key(), key.get());
        Read(node.Items[i], type.Element(), type.Append(value, key.get()));
    }
}

void DataReader::ReadRecord(const DataNode& node, const Type& type, void* value) const
{
    if (node.Is == DataNode::Kind::Text && type.FromText)
    {
        if (!type.FromText(node.Text, value))
            node.Fail("'" + node.Text + "' is no " + std::string(type.Name));
        return;
    }
    if (node.Is == DataNode::Kind::List && node.Items.size() <= type.Fields.size())
    {
        for (std::size_t i = 0; i < node.Items.size(); ++i)
            Read(node.Items[i], type.Fields[i].Holds(), type.Fields[i].Address(value));
        return;
    }
    ReadFields(node, type, value);
}

void DataReader::ReadFields(const DataNode& node, const Type& record, void* value,
                            std::span<const std::string_view> others) const
{
    node.Expect(DataNode::Kind::Map);
    for (std::size_t i = 0; i < node.Items.size(); ++i)
    {
        if (std::ranges::find(others, node.Keys[i]) != others.end())
            continue;
        const auto& field = FindField(node.Items[i], record, node.Keys[i]);
        Read(node.Items[i], field.Holds(), field.Address(value));
    }
}

const Field& DataReader::FindField(const DataNode& node, const Type& record, std::string_view name)
{
    const auto isMeant = [&](const Field& field) {
        const auto plain = field.Name.starts_with("m_") ? field.Name.substr(2) : field.Name;
        return field.Name == name || (!name.empty() && plain.substr(1) == name.substr(1) &&
                                      std::tolower(static_cast<unsigned char>(plain[0])) == name[0]);
    };
    const auto found = std::ranges::find_if(record.Fields, isMeant);
    if (found == record.Fields.end())
        node.Fail("There is no '" + std::string(name) + "' in " + std::string(record.Name));
    return *found;
}

void DataReader::ReadSceneValue(const DataNode& node, const Type& type, void*) const
{
    node.Fail("Only a scene can hold a " + std::string(type.Name));
}
