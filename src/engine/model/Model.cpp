#include "engine/model/Model.h"

#include "engine/model/ModelReader.h"

Model Model::Read(const DataNode& parts)
{
    return ModelReader().Read(parts);
}

std::shared_ptr<const Model> AssetKind<Model>::Read(const std::filesystem::path& file)
{
    return std::make_shared<const Model>(Model::Read(*DataNode::ReadFile(file)));
}
