-- Turns art into a scene: one layer for each picture, with the motions of the picture and its groups as key frames.
local Art = require "kit.art"
local motion = require "kit.motion"
local options = require "kit.options"

local scene = {}

local function compose(parent, child)
  local state = {}
  for field in pairs(motion.rest) do state[field] = parent[field] * child[field] end
  state.x, state.y = Art.apply(parent, child.x, child.y)
  state.rotation = parent.rotation + (parent.sx * parent.sy < 0 and -child.rotation or child.rotation)
  return state
end

-- Each picture as the chain of art that leads to it, outermost first.
local function collectChains(art, above, chains)
  local chain = {unpack(above)}
  chain[#chain + 1] = art
  if art.picture then chains[#chains + 1] = chain end
  for _, child in ipairs(art.children or {}) do collectChains(child, chain, chains) end
  return chains
end

local function allMotions(art)
  local all = art.motion or motion.none
  for _, child in ipairs(art.children or {}) do all = all + allMotions(child) end
  return all
end

--- A key frame's position, scale and rotation, leaving out the defaults.
function scene.placement(state)
  return {
    position = (state.x ~= 0 or state.y ~= 0) and {state.x, state.y} or nil,
    scale = (state.sx ~= 1 or state.sy ~= 1) and {state.sx, state.sy} or nil,
    rotation = state.rotation ~= 0 and state.rotation or nil,
  }
end

--- A state's tint and opacity as bytes; nil for plain white.
function scene.tint(state)
  if state.r * state.g * state.b * state.opacity == 1 then return nil end
  local bytes = {state.r, state.g, state.b, state.opacity}
  for i, value in ipairs(bytes) do bytes[i] = math.max(0, math.min(255, math.floor(value * 255 + 0.5))) end
  return bytes
end

local function makeLayer(chain, total, sheets)
  local layer, times, states, resting, additive = {keys = {}}, {[0] = true}, {}, motion.rest, nil
  for i, art in ipairs(chain) do
    states[i] = (art.motion or motion.none):unfold(total, art.state, times, i < #chain)
    resting = compose(resting, art.state)
    layer.name, additive = art.name or layer.name, art.isAdditive or additive
    layer.box = art.layerBox or layer.box
  end
  layer.sheet = sheets:find(chain[#chain].picture, math.max(math.abs(resting.sx), math.abs(resting.sy), 0.1))
  for i, time in ipairs(motion.sortedTimes(times)) do
    local state = motion.rest
    for _, stateAt in ipairs(states) do state = compose(state, stateAt(time)) end
    layer.keys[i] = options.merge(scene.placement(state),
      {time = time > 0 and time or nil, color = scene.tint(state), additive = additive})
  end
  return layer
end

--- `time` defaults to the longest motion; `bound` is a rectangle for the layer "<bound>", which comes last.
function scene.build(art, sheets, time, bound)
  local motions = allMotions(art)
  local built = {time = time or motions:length(), loops = #motions > 0 and motions:loops(), layers = {}}
  for i, chain in ipairs(collectChains(art, {}, {})) do built.layers[i] = makeLayer(chain, built.time, sheets) end
  if bound then built.layers[#built.layers + 1] = {name = "<bound>", box = bound, keys = {}} end
  return built
end

--- The scene as the file holds it. Sheets must have their numbers by now.
function scene.encode(built)
  local layers = {}
  for i, layer in ipairs(built.layers) do
    local keys, box = {}, layer.box
    for j, key in ipairs(layer.keys) do keys[j] = options.merge(key, {sheet = layer.sheet.index}) end
    layers[i] = {name = layer.name, box = box and {box.x, box.y, box.w, box.h}, keys = keys}
  end
  -- Controls find their scene by its name, so every scene needs one.
  return {name = built.name or "#" .. built.index, time = built.time, layers = layers}
end

return scene
