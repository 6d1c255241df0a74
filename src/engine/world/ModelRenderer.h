#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Asset.h"
#include "engine/world/Visual.h"

#include <glm/vec2.hpp>
#include <optional>

struct Model;
struct Skin;

/// Shows a model at its object. The model's anchors, and a figure's bones, are the objects of their names below it,
/// at any depth but not within other models: data lists those that it refers to, and the others are made. Whoever moves
/// a bone's object moves its limb.
class ModelRenderer : public Visual
{
public:
    /// The model that is shown; with none, nothing is.
    const Asset<Model>& GetModel() const { return m_Model; }
    void SetModel(Asset<Model> model);

    /// The colours that replace some of the model's own; with none it has those.
    const Asset<Skin>& GetSkin() const { return m_Skin; }
    void SetSkin(Asset<Skin> skin) { m_Skin = std::move(skin); }

    /// The objects of the bones, in the order of the skeleton; none unless the model is a figure.
    const std::vector<Ref<SceneObject>>& Bones();

    /// The object of a bone or an anchor; empty when the model has none of this name.
    Ref<SceneObject> Find(std::string_view name);

    void AddTo(WorldDrawing& drawing) const override;

    Colour Tint;                     ///< multiplies its colours; with less opacity it is a ghost
    Colour Emission{0, 0, 0};        ///< light of its own, all over
    Colour Rim{0, 0, 0};             ///< light of its own where it turns away from the eye: shields
    std::optional<Colour> Highlight; ///< of its silhouette, where the scenery hides it
    glm::vec2 PatternOffset{0};      ///< moves the patterns of its materials, in tiles
    glm::vec2 PatternScale{1};
    bool CastsShadow = false; ///< onto the floor below it
    float BlobRadius = 0;     ///< of a soft dark spot on that floor, in metres

    DESCRIBE_AFTER(Visual, ModelRenderer, m_Model, m_Skin, Tint, Emission, Rim, PatternOffset, PatternScale,
                   CastsShadow, BlobRadius)

private:
    void OnCreate() override;
    void OnAnimated() override;

    /// Finds or makes the objects of the bones and anchors, once for each model.
    void Assemble();
    void FindBones();
    void PlaceAnchors();

    /// Where its bones stand in the world, or itself when it has none.
    std::vector<glm::mat4> Places() const;

    /// How much a camera sees of it, whose bones stand there: no more than of the model that bears it.
    float ShareIn(const WorldDrawing& drawing, const std::vector<glm::mat4>& bones) const;

    Asset<Model> m_Model;
    Asset<Skin> m_Skin;
    Asset<Model> m_Assembled;
    std::vector<Ref<SceneObject>> m_Bones;
};
