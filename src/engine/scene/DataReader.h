#pragma once

#include "engine/base/Type.h"
#include "engine/scene/DataNode.h"

/// Reads values of any described type from data files. What data doesn't mention stays as it is; `none` is an empty
/// optional or reference, and a record may be written as the list of its first fields.
class DataReader
{
public:
    virtual ~DataReader() = default;

    /// Reads one value; raises ParseError with file and line when it doesn't fit the type.
    void Read(const DataNode& node, const Type& type, void* value) const;

    /// Reads the fields of a record from a map, in which some keys may mean other things.
    void ReadFields(const DataNode& node, const Type& record, void* value,
                    std::span<const std::string_view> others = {}) const;

    /// The field that data calls so: by its name, or without `m_` and beginning with a small letter.
    static const Field& FindField(const DataNode& node, const Type& record, std::string_view name);

protected:
    /// Reads what only a scene can hold: references and the answers to events.
    virtual void ReadSceneValue(const DataNode& node, const Type& type, void* value) const;

private:
    void ReadText(const DataNode& node, const Type& type, void* value) const;
    void ReadNumber(const DataNode& node, const Type& type, void* value) const;
    void ReadList(const DataNode& node, const Type& type, void* value) const;
    void ReadMap(const DataNode& node, const Type& type, void* value) const;
    void ReadRecord(const DataNode& node, const Type& type, void* value) const;
};
