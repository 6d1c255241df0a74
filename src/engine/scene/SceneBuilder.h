#pragma once

#include "engine/base/Type.h"
#include "engine/scene/DataNode.h"
#include "engine/scene/Scene.h"

#include <cmath>

/// Makes the objects that a data file describes, a piece at a time, in a scene that doesn't run yet.
///
///   name: Popup
///   components: {PopupView: {m_BodyText: View/Body, m_OkButton: View/Ok}}
///   children:
///   - name: View
///     children:
///     - {name: Ok, template: Button, rect: {anchor: bottom}, components: {Button: {click: OnOkPressed}}}
///
/// `template` may be a list: the first one makes the object, and what the others say is added to it; their roots
/// name no template. The name of a child that came with a template may be a path, and what stands there changes the
/// object at its end.
///
/// A path starts at the component's object, with `../` at the one above, or with `/` at a root; `..` leads up. A
/// handler is sought on the event's object, then upwards; `Path:Handler` names another object, `Handler(value)` passes
/// a constant instead of the event's value.
class SceneBuilder
{
public:
    SceneBuilder(Scene& scene, std::shared_ptr<const DataNode> data);

    /// Goes on until all stands or the time is over; true when all stands. Raises ParseError with file and line.
    bool Build(double seconds = INFINITY);

private:
    struct ObjectWork
    {
        const DataNode* Data;
        SceneObject* Parent;
        SceneObject* Object; ///< one that is there, to be changed; else null
    };

    struct FieldWork
    {
        const DataNode* Data;
        Component* Owner;
        const Field* Target;
    };

    void BuildObject(const ObjectWork& work);
    static void ReadSettings(const DataNode& data, SceneObject& object);
    void MakeObject(const ObjectWork& work);
    void BuildComponent(SceneObject& object, std::string_view className, const DataNode& fields);
    void BuildField(const FieldWork& work);

    Scene& m_Scene;
    std::shared_ptr<const DataNode> m_Data;
    std::vector<std::shared_ptr<const DataNode>> m_Additions; ///< the templates that add to an object
    std::vector<ObjectWork> m_Objects;                        ///< the next one last
    std::vector<FieldWork> m_Fields; ///< references and events, which wait until all objects stand
    std::size_t m_FieldsDone = 0;
};
